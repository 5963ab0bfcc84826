#pragma once

#include "definitions/abilities/DataTypeBuff.h"
#include "definitions/types/Effect.h"

class StatsUnitController;

// A skill's buff, ready to be given: to the caster itself or to its target group.
struct ModuleBuffData {
  DataTypeBuff dataBuff;

  // Those who receive it as a group wear `summonBuffUnitVFX`.
  void Execute(StatsUnitController* caster, const Effect& summonBuffUnitVFX = {}) const;
};
