#pragma once

#include "engine/core/Component.h"

// Counts won waves for the weekly leaderboard, which the game does not have yet.
class WavePassCount : public Component {
 public:
  static inline Ref<WavePassCount> Instance;

  void AddWave(bool /*isReplay*/, int /*amount*/) {}
};
