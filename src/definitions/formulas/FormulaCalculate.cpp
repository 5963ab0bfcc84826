#include "definitions/formulas/FormulaCalculate.h"

#include "app/helpers/JMath.h"
#include "definitions/formulas/BalanceStatsUnit.h"
#include "definitions/random/RandomSystemSeed.h"

namespace FormulaCalculate {

using JMath::JRoundToInt;
using JMath::JUnitPercent;

float DamageThrough(const Protection& protection, float damage, Elements element) {
  const float weaknessBonus = WeaknessAdditionDamage(protection.weakness, damage, element);
  const float raised = JUnitPercent(protection.procDamagePercent) * damage + (damage + weaknessBonus);
  const float taken = TotalDamageIncome(raised, JUnitPercent(protection.procDefensePercent) + protection.defense);
  return taken > 0 ? std::max(taken, 1.f) : 0;
}

int CastleDamageThrough(float defense, float damage, float criRate, float criDMG) {
  const float taken = TotalDamageIncome(damage, defense);
  return RollCritical(criRate) ? JRoundToInt(AddCriDMG(taken, criDMG)) : JMath::JRoundIntUp(taken);
}

float WeaknessAdditionDamage(std::optional<Elements> weakness, float damage, Elements element) {
  return weakness == element ? 0.5f * damage : 0;
}

bool RollCritical(float criRate) { return IsCritical(std::min(criRate, BalanceStatsUnit::CAP_CRI_RATE)); }

bool IsCritical(float percentCri) { return RandomSystemSeed::Random(SeedType::Critical, Clamp01(JUnitPercent(percentCri))); }

float TotalDamageIncome(float damageIncome, float percentDef) {
  return std::max(0.f, damageIncome - (std::min(percentDef, BalanceStatsUnit::CAP_DEF) - 1) * damageIncome);
}

float AddCriDMG(float rawDMG, float criDMG) { return (JUnitPercent(criDMG) + 1) * rawDMG; }

int DamageNoise(int damage) { return JRoundToInt(CriNoise(static_cast<float>(damage))); }

float CriNoise(float value) { return (1 - RandomSystemSeed::RandomRange(SeedType::Normal, 0.f, 0.05f)) * value; }

float GetSumModifyStat(float baseStat, std::span<const ContainerValueOperate> groupContainer) {
  float factor = 1, flat = 0;
  for (const ContainerValueOperate& change : groupContainer) {
    if (change.mult != 0) factor *= JUnitPercent(change.mult);
    flat += change.flat;
  }
  return baseStat * factor + flat;
}

bool IsFlipDirection(Vec2 startPos, Vec2 targetPos, UnitTag unitTag) {
  const float dx = startPos.x - targetPos.x;
  if (std::abs(dx) <= 0.05f) return true;
  return unitTag != (dx < 0 ? UnitTag::Player : UnitTag::Enemy);
}

std::optional<Elements> UnitElementBuffGroup(BuffTargetGroup buffTargetGroup) {
  switch (buffTargetGroup) {
    case BuffTargetGroup::FireElement:
      return Elements::Fire;
    case BuffTargetGroup::WaterElement:
      return Elements::Water;
    case BuffTargetGroup::PoisonElement:
      return Elements::Poison;
    case BuffTargetGroup::LightElement:
      return Elements::Light;
    case BuffTargetGroup::PhysicalElement:
      return Elements::Physical;
    case BuffTargetGroup::ThunderElement:
      return Elements::Thunder;
    default:
      return std::nullopt;
  }
}

}  // namespace FormulaCalculate
