#pragma once

#include <algorithm>
#include <cmath>
#include <span>

#include "definitions/types/ContainerValueOperate.h"
#include "definitions/units/DataUnit.h"
#include "definitions/units/DatatypeUnit.h"

struct DataTypeSkill;

// What skills derive from the stats of their caster.
namespace FormulaSkill {

// The record of a unit that the skill summons. A skill that summons several at once passes each stat divided by their number.
DataTypeSummonUnit GetSummonedUnitStats(const DataTypeSkill& skill, float damage, float criChance, float criDamage, float health);

// Of a castle with that much health. What repairs it in the game heals a plain share of it, without AddRepairRateSkill.
inline float AddRepairRateSkill(float baseHP, float baseRate) { return baseHP / 100 + baseRate; }
inline float AddCastleBarrier(float baseHP, float add, float mul) { return mul / 100 * baseHP + add; }

// The percentage that an ability of a unit of that level lends to others. It grows a little, or the levels would buy nothing.
inline float PercentOnLevel(float percent, float level) { return percent + 10 * std::log10(std::max(level, 1.f)); }

// Rough worth of abilities per second, for comparing units while balancing.
DataUnit::UnitPower GetPowerSkill(const DataAbility& dataAbility, const DataUnit::MainPowerStats& stats);
DataUnit::UnitPower GetSumAbilityPower(const DataUnit::MainPowerStats& stats, std::span<const DataAbility* const> abilities);

}  // namespace FormulaSkill
