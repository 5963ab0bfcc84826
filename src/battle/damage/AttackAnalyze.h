#pragma once

#include <string>

#include "definitions/types/Enums.h"
#include "engine/core/Component.h"
#include "engine/data/Fields.h"

// A developer's tool: while it is in the scene, it tells how quickly each side's normal attacks and passive skills follow one another.
class AttackAnalyze : public Component {
 public:
  static inline Ref<AttackAnalyze> Instance;

  struct Side {
    std::string duration, amountPerSec, amountPerMin;
    float lastTime = 0;
  };
  // The player's, and everybody else's.
  Side left, right;

  void OnCreate() override { Instance = this; }
  void Attack(UnitTag unitTag);

  FIELDS(left.duration, left.amountPerSec, left.amountPerMin, right.duration, right.amountPerSec, right.amountPerMin);
};
