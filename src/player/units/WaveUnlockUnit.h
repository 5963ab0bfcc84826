#pragma once

#include "engine/core/Component.h"

// Hands out the keys that come with the waves.
class WaveUnlockUnit : public Component {
 public:
  static inline Ref<WaveUnlockUnit> Instance;

  void OnCreate() override { Instance = this; }

  // Call whenever the player is back at the castle.
  void OnPreparePhase();
};
