#pragma once

#include <optional>

#include "engine/core/Component.h"
#include "engine/data/DateTime.h"

// Reports, whenever the game loses the focus, roughly how long it had it.
class SessionPlayTime : public Component {
 public:
  // The least game time between two reports.
  static constexpr float RATE = 10;

  void OnStart() override { startTime_ = DateTime::UtcNow(); }
  void OnFocus(bool hasFocus) override;

 private:
  DateTime startTime_;
  float lastTime_ = -RATE;
};

// Follows a new player through the first hundred waves, and reports the minutes played at every tenth.
class LogWavePlayTime : public Component {
 public:
  static inline Ref<LogWavePlayTime> instance;

  // After a wave was won for the first time.
  void LogPlayTimeWave(int wave);
  // For the player who comes after a deleted one.
  void ResetWave();

  void OnCreate() override { instance = this; }
  void OnStart() override;
  void OnQuit() override { StoreMinutes(); }
  // The scene goes for a fight against another player.
  void OnDestroy() override { StoreMinutes(); }

 private:
  void Init();
  float GetSumTimePlayed() const;
  void StoreMinutes() const;

  std::optional<DateTime> startGame_;
  float minutesBefore_ = 0;
};
