#pragma once

#include "app/panels/UIPanelBase.h"
#include "cloud/Documents.h"
#include "community/guild/FB_Guild.h"

class ButtonDynamic;
class Guild;
class GuildLogo;
class Image;
class Text;
class UIListView;
class UIRewardWeeklyLeaderboard;
class UITabs;

// One guild's window. The player's own is kept up to date while it shows; another is a copy from the list that led here.
class GuildDetail : public UIPanelBase {
 public:
  enum Page { Overall, Power, Champions, Ranks };
  enum class Visit { Own, ToJoin, FromRanking };

  Ref<UITabs> tabs;
  // Beside every page but the ranking.
  Ref<Object> banner;
  Ref<GuildLogo> logo;
  Ref<Text> nameText, levelText, expText, rankText, memberText, waveText;
  Ref<Image> levelBar;
  Ref<ButtonDynamic> joinButton, leaveButton;

  Ref<UIListView> members, ranking;
  Ref<Object> powers, champions, myRank;
  Ref<UIRewardWeeklyLeaderboard> rewards;

  void DisplayOwnGuild(Page page = Overall);
  void DisplayGuildDetail(const FB_Guild& guild, Visit visit, Page page = Overall);
  void Refresh();

  void JoinGuildClick();
  void LeaveGuildClick();
  // From a guild that the ranking led to, back to the ranking.
  void StepBack() override;
  void OpenPanel() override;
  void OriginalClose() override;

 private:
  void ShowBanner();
  void ShowRanking();

  FB_Guild shown_;
  Visit visit_ = Visit::Own;
  cloud::Listener listener_;
};

GuildDetail& AddGuildDetail(Object& canvas, Guild& guild);
