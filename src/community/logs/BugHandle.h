#pragma once

#include <string_view>

#include "community/logs/LogErrorPlayer.h"

// The watchdog: it leaves a battle that can no longer end by itself, and notes why. Its clocks run in every second frame only, so they
// show about half of the game time.
class BugHandle : public Component {
 public:
  static inline Ref<BugHandle> Instance;

  // Signs that a battle is not stuck.
  void UnitDamagedActivity() { timeUnitActivity_ = 0; }
  void HandleSpawnEnemy() { timeSpawnEnemy_ = 0; }

  // For an error that the game has survived.
  void LogByTryCatch(std::string_view message, std::string_view idError);

  void OnCreate() override;
  void OnStart() override;
  void OnLateUpdate() override;

 private:
  void ResetTimers() { timeCountEndWave_ = timeSpawnEnemy_ = timeUnitActivity_ = 0; }
  void CheckWave();
  void CheckUnitActivity();
  void Leave(ErrorLogType type, std::string_view text, std::string_view ribbon);

  float timeCountEndWave_ = 0;
  float timeSpawnEnemy_ = 0;
  float timeUnitActivity_ = 0;
};
