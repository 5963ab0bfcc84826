#pragma once

#include <cstdint>

#include "engine/core/Component.h"

// What the running or the last wave has come to, for the screens that tell the player.
class WaveTally : public Component {
 public:
  struct Gains {
    int64_t coins = 0;
    int64_t crystals = 0;
    int64_t experience = 0;
  };

  void OnStart() override;

  int Wave() const { return wave_; }
  // Since the wave began.
  Gains Gained() const;
  static int Enemies();
  // On the field or still to come. Ask before the field is cleared.
  static int EnemiesLeft();

 private:
  int wave_ = 1;
  Gains atStart_;
};
