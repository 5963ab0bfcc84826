#include "devtools/arena/DuelSkills.h"

#include "battle/castle/CastleUnit.h"
#include "battle/field/SummonUnitBase.h"

bool DuelSkill::TakePress() {
  const bool wasReady = canUse;
  if (!wasReady) Log::Info("wait for cooldown skill");
  StartRoutine(WaitForCooldown(cooldown));
  return wasReady;
}

Routine DuelSkill::WaitForCooldown(float seconds) {
  canUse = false;
  ReadinessChanged.Raise(canUse);
  co_await Seconds(seconds);
  canUse = true;
  ReadinessChanged.Raise(canUse);
}

void SkillHealCastle::HealCastle() {
  constexpr int kHealth = 100;
  if (TakePress()) castleUnit->UnitForceDamaged(-kHealth, false);
}

void SkillHealAllHero::HealAllUnit() {
  if (!TakePress()) return;
  for (SummonUnitBase* unit : spawner->InField(isEnemy))
    if (unit) unit->UnitForceDamaged(healValue, false);
}

void SkillDestroyAllEnemy::DestroyAllEnemy() {
  if (!TakePress()) return;
  for (SummonUnitBase* unit : spawner->InField(!isEnemy))
    if (unit) unit->UnitForceDie(false);
}
