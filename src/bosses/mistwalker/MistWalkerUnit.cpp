/*
 * Runs the pattern's triggers before approach and attack on each update, and passes neither
 * ordinary nor forced damage to the base class while the pattern is transforming.
 */
#include "bosses/mistwalker/MistWalkerUnit.h"

#include "battle/units/IClone.h"
#include "bosses/unit/BossPattern.h"

void MistWalkerUnit::OnUpdate() {
  if (!MyClone) return;
  Pattern().CheckTriggerTime();
  if (!IsUnitDieCheck() && isStart && Approach()) AttackMethod();
}

void MistWalkerUnit::TakeDamaged(DamageData& damageData, bool isShowIndicate) {
  if (!Pattern().IsTransforming) BossUnit::TakeDamaged(damageData, isShowIndicate);
}

void MistWalkerUnit::UnitForceDamaged(float value, bool killByUnit) {
  if (!Pattern().IsTransforming) BossUnit::UnitForceDamaged(value, killByUnit);
}
