#pragma once

#include "engine/core/Component.h"

// Decides what follows a battle. The game has no auto battle yet, so that is always up to the player: a lost wave opens the panel
// that offers a second try.
class AutoBattleTimeSystem : public Component {
 public:
  static inline Ref<AutoBattleTimeSystem> Instance;

  bool isActivate = false;
  bool isLoseWave = false;

  void OnCreate() override { Instance = this; }

  // With the result of each normal wave, before its rewards.
  void AirTimeStopLosing(bool isLose);

  void OnPreparePhase() {}
  void OnPlayingPhase() {}
  void OnEndPhase() {}
  void AirTimeStop() {}
  void AddTime(int /*hours*/, int /*minutes*/, int /*seconds*/) {}
};
