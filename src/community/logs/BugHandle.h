#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "community/logs/LogErrorPlayer.h"
#include "engine/data/Fields.h"

// The watchdog: it leaves a battle that can no longer end by itself, and notes why. Its clocks run in every second frame only, so they
// show about half of the game time.
class BugHandle : public Component {
 public:
  static inline Ref<BugHandle> Instance;

  bool isSaveLogTryCatch = true;
  bool isHandleWavePlaying = true;
  bool isCheckUnitActive = true;
  FIELDS(isSaveLogTryCatch, isHandleWavePlaying, isCheckUnitActive);

  // Signs that a battle is not stuck.
  void UnitDamagedActivity() { timeUnitActivity_ = 0; }
  void HandleSpawnEnemy() { timeSpawnEnemy_ = 0; }

  // For an error that the game has survived.
  void LogByTryCatch(std::string_view message, std::string_view idError);
  // Notes each hero, tower and leader on the castle that has a damaging ability and is not among the names of those who hit somebody.
  static void CheckUnitTakeDamage(const std::vector<std::string>& allUnitName);

  void OnCreate() override { Instance = this; }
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
