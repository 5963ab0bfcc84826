#pragma once

#include "battle/phases/GamePlayTimeController.h"
#include "live/autobattle/AirTimeBase.h"

class UIAutoPlayTime;

// Lets the castle fight wave after wave by itself: abilities cast themselves, and the next battle starts after a short gauge. Only the
// battles cost time from the bank. It also decides what follows a lost wave, with auto battle or without.
class AutoBattleTimeSystem : public AirTimeBase, public ITimeControlCallBack {
 public:
  static inline Ref<AutoBattleTimeSystem> Instance;
  static constexpr int ROUND_LOSE_STOP = 3;
  static constexpr int kGaugeFrames = 150;

  Ref<UIAutoPlayTime> uiAutoPlayTime;

  AutoBattleTimeSystem() : AirTimeBase(&FB_SaveData::AutoBattleTime, std::chrono::days(30)) {}

  static bool IsOn() { return Instance && Instance->isActivate_; }
  // The gauge to the next battle is filling.
  static bool IsBetweenBattles();
  int SecondsLeft() const { return std::max(TotalTimeSec() - TimeUseSec(), 0); }

  // Tells the player, and between battles opens the panel on which the time can be used.
  bool AddTime(int hours, int minutes, int seconds);
  bool JustAddTime(int minutes) { return AirTimeBase::AddTime(std::chrono::minutes(minutes)); }

  // The player's switch.
  void BtnFunc();
  // Switches it off, also between two battles.
  void AirTimeStop();
  // For a battle that must not be followed by another: one that was given up, or a world boss's.
  void SetAutoPlayOff();
  // Off at once, and on again when that no longer holds and no window is open. Whatever else switches it off meanwhile, does so for good.
  void Interrupt(bool (*isInterrupted)());

  void OnPlayingPhase();
  // With the result of each normal wave, before its rewards.
  void AirTimeStopLosing(bool isLose);
  void OnEndPhase() { Stop(); }
  void OnPreparePhase();

  void OnCreate() override;
  void OnStart() override;
  void OnUpdate() override;
  void OnGamePause() override { Stop(); }
  void OnGameResume() override;

 private:
  void Switch(bool isOn);
  void GoOn();
  void CountLostRound();
  Routine WaitNextBattle();
  Routine GoOnAfter(bool (*isInterrupted)());

  bool isActivate_ = false;
  // The chain ends at the next prepare phase.
  bool isLoseWave_ = false;
  // No battle has ended since it was switched on.
  bool isFirstAuto_ = true;
  int loseTime_ = 0;
  RoutineHandle nextBattle_, interruption_;
};
