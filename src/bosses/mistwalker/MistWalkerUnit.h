#pragma once

#include "bosses/unit/BossUnit.h"

// The Mist Walker's body, which nothing hurts while he changes his form, and which goes on when the castle has fallen.
class MistWalkerUnit : public BossUnit {
 public:
  void OnUpdate() override;
  void TakeDamaged(DamageData& damageData, bool isShowIndicate) override;
  void UnitForceDamaged(float value, bool killByUnit) override;
};
