#pragma once

#include "app/panels/UIPanelBase.h"
#include "cloud/Documents.h"
#include "live/TrustedClock.h"
#include "live/login/LoginWeek.h"
#include "player/saving/IFetchData.h"

class ButtonDynamic;
class RewardCard;
class Text;
class UINotificationPoint;

// Seven cards a week, one for each day on which the player comes. Only the server's clock says what day it is.
class DailyReward : public UIPanelBase, public IFetchData {
 public:
  static inline Ref<DailyReward> Instance;

  int missedRewardPrice = 30;
  // For testers: a date here counts as that of the last claim.
  std::string lastClaimDateTimeString;

  std::vector<Ref<RewardCard>> rewardCardLists;
  Ref<ButtonDynamic> openButton, claimBtn, claimMissRewardBtn;
  Ref<UINotificationPoint> openBadge;
  Ref<Text> timeLeftText, nextTimeText, firstStartDateText, greeting;

  // Today's card.
  void CallClaimReward();
  // Asks first, since it costs crystals.
  void ClaimMissedReward();

  void OpenPanel() override;
  void OnCreate() override;
  void OnClodDataLoaded() override;

  FIELDS(lastClaimDateTimeString);

 private:
  // All three by the last reading of the clock.
  const FB_DailyRewardWeek* Week() const { return published_.WeekAt(clock_.LastReading()); }
  LoginStanding Standing();
  // In the player's document, which turns to the running week first.
  FB_DailyRewardClaim& Claims();
  DateTime NextChange() const;

  void CheckIsClaimed();
  Routine FollowTheDays();
  Routine OpenInTurn();
  Routine ClaimReward();
  void BuyMissedReward();
  void TakeNextCard(DateTime lastClaim);

  void Show();
  void ShowCards(const LoginStanding& standing);
  std::string StartNotice() const;

  FB_DailyRewardCollection published_;
  cloud::Listener listener_;
  TrustedClock clock_;
  RoutineHandle following_, opening_, claiming_;
};

DailyReward& AddDailyRewardPanel(Object& canvas);
