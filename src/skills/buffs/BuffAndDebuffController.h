#pragma once

#include "definitions/abilities/DataTypeBuff.h"
#include "definitions/types/Effect.h"
#include "engine/core/Component.h"

// Hands a buff to everybody it is meant for: a group of units, or the battle as a whole.
class BuffAndDebuffController : public Component {
 public:
  static inline Ref<BuffAndDebuffController> Instance;

  void ExecuteByTarget(const DataTypeBuff& dataBuff, const Effect& summonBuffUnitVFX = {}) const;

  void OnCreate() override { Instance = this; }
};
