#include "battle/stats/PVPUnitCalcStats.h"

#include "definitions/formulas/BalanceStatsUnit.h"

namespace PVPUnitCalcStats {

float CalcStatsBaseWithRatio(StatRatio stat, const DatatypeUnit& data, const DataUnit::RatioStats& ratio, float power) {
  const float balance = BalanceStatsUnit::MultUnitTypeStat(stat, UnitTag::Player, data.unitType, data.unitGenre);
  return UnitCalcStats::FinalBaseStatsOnLevel(stat == StatRatio::Health ? ratio.ratioHP : ratio.ratioDamage, ratio.powerOnUnit, power,
                                              balance);
}

Stats2Chanel CalcDamage(const DatatypeUnit& data, const DataUnit::RatioStats& ratio, float power) {
  return {CalcStatsBaseWithRatio(StatRatio::Damage, data, ratio, power), 0};
}

Stats2Chanel CalcHP(const DatatypeUnit& data, const DataUnit::RatioStats& ratio, float power) {
  return {std::ceil(CalcStatsBaseWithRatio(StatRatio::Health, data, ratio, power)), 0};
}

Stats2Chanel SumCalcStatsBase(ModifyStatsType type, const DatatypeUnit& data) { return UnitCalcStats::SelectStatsBase(type, data); }

}  // namespace PVPUnitCalcStats
