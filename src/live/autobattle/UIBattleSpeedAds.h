#pragma once

#include "live/autobattle/PausingPanel.h"

class BattleSpeedTime;
class ButtonDynamic;
class SpeedTime;
class Text;

// Fills the empty bank of speed time for an advert, and shows the bank: here, and on the speed button while it is at its top.
class UIBattleSpeedAds : public PausingPanel {
 public:
  static constexpr int TimeAdd = 30;

  Ref<BattleSpeedTime> bank;
  Ref<SpeedTime> speedTime;
  Ref<ButtonDynamic> watchAdsBtn;
  Ref<Text> timeLeftOnPanel, timeLeftOnIcon;

  void WatchAds();
  void AddTimeAds(int addMin);

  void OnStart() override;

 private:
  void ShowTime();
};

UIBattleSpeedAds& AddBattleSpeedPanel(Object& canvas);
