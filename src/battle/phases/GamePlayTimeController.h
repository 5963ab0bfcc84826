#pragma once

#include "engine/core/Component.h"

// For what counts real time and must not count a pause.
class ITimeControlCallBack {
 public:
  virtual ~ITimeControlCallBack() = default;
  virtual void OnGamePause() = 0;
  virtual void OnGameResume() = 0;
};

// Owns the time scale: the speed button plus the bonuses of buffs while a battle is played, 1 between battles, 0 in a pause.
class GamePlayTimeController : public Component {
 public:
  static inline Ref<GamePlayTimeController> Instance;
  static inline bool IsGamePause = false;

  void OnCreate() override;
  void OnDestroy() override;

  // Pauses are not counted: one resume ends them all.
  static void GamePause();
  static void GameResume();
  void CallBackRegister(ITimeControlCallBack& member);

  float GetCurrentSpeed() const;
  // Applies the speed, but only while a battle is played and not paused.
  void SetSpeedTimeScale();
  // For the end of a battle, which ends its pause as well.
  void DisableTimeSpeed();

  // Bonuses are fractions: 0.2 makes 1.5x into 1.7x. A buff that ends adds its negative.
  void AddUnitBuffSpeed(float add);
  // Counts only between battles.
  void AddPermanentBuffSpeed(float add);

  float SpeedPermanentBuff() const { return _speedPermanentBuff; }
  float SpeedUnitBuff() const { return _speedUnitBuff; }
  void SetSpeedGameplayBtn(float speed) { _speedGameplayBtn = std::max(speed, 1.f); }
  void SetSpeedPermanentBuff(float speed) { _speedPermanentBuff = std::max(speed, 0.f); }
  void SetSpeedUnitBuff(float speed) { _speedUnitBuff = std::max(speed, 0.f); }

 private:
  float _speedGameplayBtn = 1;
  float _speedPermanentBuff = 0;
  float _speedUnitBuff = 0;
  Event<> paused_;
  Event<> resumed_;
};
