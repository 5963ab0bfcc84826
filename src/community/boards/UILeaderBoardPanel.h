#pragma once

#include <array>

#include "app/panels/UIPanelBase.h"
#include "cloud/Documents.h"

class UIListView;
class UIRewardWeeklyLeaderboard;
class UITabs;
struct MainScene;

// The two boards. The one that shows is followed live, and the player's own place stays in sight below it.
class UILeaderBoardPanel : public UIPanelBase {
 public:
  enum TabRanking { Weekly, AllTime };

  struct Board {
    cloud::DocumentRef document;
    std::string tableName;
    Ref<UIListView> ranks;
    Ref<Object> myRank;
  };

  Ref<UITabs> tabs;
  std::array<Board, 2> boards;
  Ref<UIRewardWeeklyLeaderboard> rewards;

  void OpenPanel() override;
  void OriginalClose() override;
  void OpenSelection(int tab);
  void ShowReward();

 private:
  void RefreshBoard(const cloud::Snapshot& stored);

  cloud::Listener listener_;
  // Only the first answer scrolls to the player: later the list stays where they have put it.
  bool hasScrolled_ = false;
};

void AddLeaderboards(const MainScene& scene);
