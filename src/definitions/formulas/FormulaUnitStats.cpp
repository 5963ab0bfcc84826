#include "definitions/formulas/FormulaUnitStats.h"

#include "app/helpers/Extension.h"
#include "app/helpers/JMath.h"
#include "definitions/formulas/BalanceStatsUnit.h"
#include "definitions/formulas/FormulaRange.h"

namespace FormulaUnitStats {
namespace {

constexpr float kScale = MULT_POWER_ON_UNIT_LEVEL;
constexpr float kStartPower = BalanceStatsUnit::START_POWER_UNIT;

float LevelCap(UnitType unitType) { return static_cast<float>(BalanceStatsUnit::GetLevelCap(unitType)); }

// Where the flatter curve above the cap sets out.
float PowerGainedByCap(float cap) { return std::pow(kScale * cap, RATIO_C2_POWER_ON_UNIT_LEVEL); }

}  // namespace

float PowerUnitOnLevel(float level, UnitType unitType) {
  level = std::max(1.f, level);
  const float cap = LevelCap(unitType);
  const float gained = level <= cap
                           ? std::pow(kScale * (level - 1), RATIO_C0_POWER_ON_UNIT_LEVEL)
                           : PowerGainedByCap(cap) + std::pow(kScale * std::max(0.f, level - cap - 1), RATIO_C1_POWER_ON_UNIT_LEVEL);
  return FormulaRange::Tune(&FormulaRange::USE_FOR_POWER_ON_UNIT_LEVEL_03, gained + kStartPower, level);
}

float PowerToLevelRoughly(float power, UnitType unitType) {
  if (!(power > kStartPower)) return 1;
  const float cap = LevelCap(unitType);
  if (power > PowerUnitOnLevel(cap, unitType)) {
    return JMath::JSqrtPow(power - kStartPower - PowerGainedByCap(cap), RATIO_C1_POWER_ON_UNIT_LEVEL) / kScale + cap + 1;
  }
  return JMath::JSqrtPow(power - kStartPower, RATIO_C0_POWER_ON_UNIT_LEVEL) / kScale + 1;
}

float GetManaPoolPlayerOnLevel(float baseMP, float level) {
  level = std::max(1.f, level);
  const float raw = std::pow((level - 1) * 3000, 0.6666667f) * 1.5f + baseMP;
  const float pool = FormulaRange::Tune(&FormulaRange::USE_FOR_MANA_POOL_PLAYER_06, raw, level) * 0.5f;
  return JMath::JRoundToInt(level) == 1 ? pool : pool + (10 - std::fmod(pool, 10.f));
}

float GetManaRegenPlayerOnLevel(float baseReMP, float level) {
  level = std::max(1.f, level);
  return std::rint(FormulaRange::Tune(&FormulaRange::USE_FOR_MANA_REGEN_PLAYER_05, std::pow(level - 1, 0.8666666f) + baseReMP, level));
}

float GetSkillCostOnLevel(float baseCost, float level) {
  if (Extension::IsCurrentBattleMode(BattleMode::PVPMode)) return baseCost;
  // A skill keeps its share of the pool as the pool grows.
  constexpr float kReferencePool = 250;
  const float raw = baseCost == 0 ? 0 : GetManaPoolPlayerOnLevel(kReferencePool, level) / (kReferencePool / baseCost) + baseCost;
  const float cost = FormulaRange::Tune(&FormulaRange::USE_FOR_SKILL_COST_ON_LEVEL_04, raw, level);
  return cost - std::fmod(cost, 10.f);
}

}  // namespace FormulaUnitStats
