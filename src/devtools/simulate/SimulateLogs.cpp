#include "devtools/simulate/SimulateLogs.h"

#include <algorithm>

#include "app/helpers/JDebug.h"
#include "battle/damage/DamageData.h"
#include "battle/stats/UnitCalcStats.h"
#include "definitions/formulas/FormulaSkill.h"
#include "definitions/formulas/FormulaUnitStats.h"
#include "definitions/units/DataPlayerHero.h"
#include "devtools/plots/CSVWriter.h"

namespace SimulateLogs {
namespace {

using CSVWriter::Cell;
using LogFile::Lines;
using LogFile::RowOf;

constexpr char kHeading[] = "ID,Name,SinglePower,AoePower,SummonPower,BuffPower,Damage per Sec,Total Damage,Total Hit,Time";

// The four powers, damage per second, damage and hits.
using Figures = std::array<double, 7>;

// The powers are what the hero's abilities promise on paper at level 1, to hold against what was measured.
Figures FiguresOf(const HeroSimulateResult& result) {
  const DataPlayerHero& hero = *result.hero;
  const DatatypeUnit data = hero.GetData();
  const auto stat = [&](StatRatio ratio) {
    return UnitCalcStats::CalcStatsBaseWithRatio(ratio, UnitTag::Player, data, hero.ratioStats,
                                                 FormulaUnitStats::PowerUnitOnLevel(1, UnitType::Hero));
  };
  const DataUnit::UnitPower power = FormulaSkill::GetSumAbilityPower(
      {stat(StatRatio::Damage), data.unitCriChance, data.unitCriDamage, stat(StatRatio::Health)}, hero.dataAbilityUnits);
  return {power.SinglePower, power.AoePower, power.SummonPower, power.BuffPower, result.Dps, result.TotalDmg, result.TotalHit};
}

// With two decimals, but for the hits.
std::string CellsOf(const Figures& figures) {
  return fmt::format("{:.2f},{},", fmt::join(std::span(figures).first(figures.size() - 1), ","), figures.back());
}

void AddFight(Lines& lines, const GroupFight& fight) {
  Figures sums{};
  for (const HeroSimulateResult& result : fight.results) {
    const Figures figures = FiguresOf(result);
    lines.push_back(RowOf({Cell(fight.key), result.hero->unitID, Cell(result.hero->unitName)}) + CellsOf(figures) +
                    fmt::format("{:.2f},", result.TotalTime));
    std::ranges::transform(sums, figures, sums.begin(), std::plus());
  }
  lines.push_back(",Sum Results,," + CellsOf(sums) + ",");
  for (double& sum : sums) sum /= static_cast<double>(std::max<size_t>(fight.results.size(), 1));
  lines.push_back(fmt::format(",AVG Results,,{:.2f},,", fmt::join(sums, ",")));
  if (fight.isWin) lines.push_back(*fight.isWin ? "Win wave ?True" : "Win wave ?False");
  lines.emplace_back();
}

}  // namespace

DamageShares SharesOf(std::span<const DamageData> hits) {
  DamageShares shares;
  for (const DamageData& hit : hits) {
    const std::string label = hit.name_owner + ":" + hit.createByName;
    const auto known = std::ranges::find(shares, label, &DamageShares::value_type::first);
    (known != shares.end() ? *known : shares.emplace_back(label, 0)).second += hit.damage_value;
  }
  return shares;
}

void HeroSingleLogs(const std::vector<HeroSimulateResult>& results) {
  Lines lines{kHeading};
  for (const HeroSimulateResult& result : results) {
    JDebug::SetMessage("DataPlayerHero " + result.hero->unitName);
    lines.push_back(fmt::format("{},{},{:.7g},{:.7g},", result.hero->unitID, Cell(result.hero->unitName), fmt::join(FiguresOf(result), ","),
                                result.TotalTime));
  }
  CSVWriter::WriteLog("SimulateResult", "SimulateResult", lines);
}

void HeroGroupLogs(const std::vector<GroupFight>& fights) {
  Lines lines{fmt::format("Team,{}", kHeading)};
  for (const GroupFight& fight : fights) AddFight(lines, fight);
  CSVWriter::WriteLog("SimulateHeroGroup", "SimulateHeroGroup", lines);
}

void HeroGroupLogs(const std::vector<DamageShares>& fights) {
  Lines lines{RowOf({"unit,sumDMG,percentage"})};
  for (const DamageShares& shares : fights) {
    double total = 0;
    for (const auto& [label, damage] : shares) total += damage;
    for (const auto& [label, damage] : shares)
      lines.push_back(fmt::format("{},{:.2f},{:.2f},", Cell(label), damage, total > 0 ? damage / total * 100 : 0));
    lines.push_back(RowOf({""}));
  }
  CSVWriter::WriteLog("HeroGroupLogs_Info_DMG", "Percent_DPS", lines);
}

}  // namespace SimulateLogs
