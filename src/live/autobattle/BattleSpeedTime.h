#pragma once

#include "live/autobattle/AirTimeBase.h"

// The time banked for the top speed. That speed is free, so nothing spends it, and no advert is offered for it.
class BattleSpeedTime : public AirTimeBase {
 public:
  static inline Ref<BattleSpeedTime> Instance;

  BattleSpeedTime() : AirTimeBase(&FB_SaveData::BattleSpeedTime, std::chrono::minutes(45)) {}

  // Takes as much of it as fits.
  void TopUp(TimeSpan time) { SetTotalTime(TotalTime() + time); }

  void OnCreate() override {
    Instance = this;
    AirTimeBase::OnCreate();
  }
};
