#pragma once

#include <vector>

#include "app/panels/UIPanelBase.h"
#include "bosses/screens/BossRewardRow.h"
#include "player/saving/DocumentLink.h"
#include "player/saving/IFetchData.h"

class ButtonDynamic;
class DataWorldBoss;
class Image;
class Widget;

// What a battle against a world boss has brought, one thing after the other. Until it is claimed the reward waits in the player's
// document, saved together with the win, so a game that is closed on this panel opens on it again.
class UIEndBattleWorldBoss : public UIPanelBase, public IFetchData {
 public:
  Ref<Object> victorySet, loseSet;
  Ref<Image> headIcon;
  Ref<Text> statusTxt;
  BossRewardRow rewards;
  Ref<ButtonDynamic> claimBtn;

  void OnCreate() override;
  void OnClodDataLoaded() override;

  void DisplayBossReward(const DataWorldBoss& boss, bool isWin, const std::vector<ItemContainer>& items);

  // However the panel is closed, the player gets what it shows.
  void ClaimItem() { ClosePanel(); }
  void ClosePanel() override;

 private:
  Routine RemindOfReward();
  Routine Reveal();
  void Grant();

  DocumentLink document_;
  bool isOffering_ = false;
};

UIEndBattleWorldBoss& AddWorldBossResult(Object& canvas);
