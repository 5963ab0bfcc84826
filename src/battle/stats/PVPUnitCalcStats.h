#pragma once

#include "battle/stats/UnitCalcStats.h"

// What UnitCalcStats answers in a battle between two players: a unit is its definition and its power, on either side alike, and nothing
// that its owner has collected counts.
namespace PVPUnitCalcStats {

float CalcStatsBaseWithRatio(StatRatio stat, const DatatypeUnit& data, const DataUnit::RatioStats& ratio, float power);
Stats2Chanel CalcDamage(const DatatypeUnit& data, const DataUnit::RatioStats& ratio, float power);
Stats2Chanel CalcHP(const DatatypeUnit& data, const DataUnit::RatioStats& ratio, float power);
Stats2Chanel SumCalcStatsBase(ModifyStatsType type, const DatatypeUnit& data);

}  // namespace PVPUnitCalcStats
