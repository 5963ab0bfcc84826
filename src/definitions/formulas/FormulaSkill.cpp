#include "definitions/formulas/FormulaSkill.h"

#include "app/helpers/JDebug.h"
#include "app/helpers/JMath.h"
#include "definitions/abilities/DataAbility.h"
#include "definitions/formulas/BalanceStatsUnit.h"
#include "definitions/units/DataSummonedUnit.h"

namespace FormulaSkill {
namespace {

using UnitPower = DataUnit::UnitPower;

constexpr int kMostTargetsCounted = 20;
constexpr float kPowerOfABuff = 20;

float PerSecond(float cooldown) { return cooldown == 0 ? 0 : 1 / cooldown; }

float UsesPerSecond(const DataAbility& ability) {
  return ability.isUseCooldownDuration ? PerSecond(ability.cooldown) : ability.attackSpeed;
}

// The damage per second of what one cast brings onto the field, by how many casts are about at a time.
float SummonPower(const DataTypeSkill& skill, const DataUnit::MainPowerStats& stats) {
  const DataTypeSummonSkill& summon = skill.dataTypeSummonSkill;
  if (!summon.dataSummoned || summon.dataSummoned->dataAbilityUnits.empty() || !summon.dataSummoned->dataAbilityUnits.front()) {
    JDebug::SetWarningMessage("summonedAbilities == null ?");
    return 0;
  }
  const DataTypeSummonUnit unit = GetSummonedUnitStats(skill, stats.unitDamage, stats.unitCriChance, stats.unitCriDamage, stats.unitHealth);
  return summon.durationSummonBase * PerSecond(skill.coolDownBase) * UsesPerSecond(*summon.dataSummoned->dataAbilityUnits.front()) *
         unit.dynamicStats.unitDamage * static_cast<float>(summon.summonPerRoundBase);
}

}  // namespace

DataTypeSummonUnit GetSummonedUnitStats(const DataTypeSkill& skill, float damage, float criChance, float criDamage, float health) {
  const DataSummonedUnit* summoned = skill.dataTypeSummonSkill.dataSummoned;
  DataTypeSummonUnit record = summoned ? summoned->GetData() : DataTypeSummonUnit{};
  const auto inherited = [&](float stat) {
    return stat * JMath::JUnitPercent(skill.percentSkillDamageBase) + skill.additonalSkillDamageBase;
  };
  record.dynamicStats = {inherited(damage), JMath::JRoundToInt(inherited(health) * BalanceStatsUnit::SUMMONED_HP_MULT)};
  record.unitCriChance = inherited(criChance);
  record.unitCriDamage = inherited(criDamage);
  return record;
}

UnitPower GetPowerSkill(const DataAbility& dataAbility, const DataUnit::MainPowerStats& stats) {
  const DataTypeSkill skill = dataAbility.GetData();
  if (skill.skillType == SkillType::Summon) return {.SummonPower = SummonPower(skill, stats)};
  if (skill.skillType == SkillType::Buff) return {.BuffPower = kPowerOfABuff};
  if (skill.skillType != SkillType::Damage) return {};

  const float onOne = UsesPerSecond(dataAbility) * (stats.unitDamage * skill.percentSkillDamageBase / 100 + skill.additonalSkillDamageBase);
  const int targets = skill.bulletSet.amountTargets;
  if (targets == 1) return {.SinglePower = onOne};
  return {.AoePower = onOne * static_cast<float>(std::min(targets, kMostTargetsCounted))};
}

UnitPower GetSumAbilityPower(const DataUnit::MainPowerStats& stats, std::span<const DataAbility* const> abilities) {
  if (abilities.empty()) JDebug::SetWarningMessage("abilities == null ?");
  UnitPower sum;
  for (const DataAbility* ability : abilities) {
    if (!ability) continue;
    const UnitPower power = GetPowerSkill(*ability, stats);
    sum.SinglePower += power.SinglePower;
    sum.AoePower += power.AoePower;
    sum.BuffPower += power.BuffPower;
    sum.SummonPower += power.SummonPower;
  }
  return sum;
}

}  // namespace FormulaSkill
