#include "devtools/plots/PlotFormula.h"

#include <ranges>

#include "battle/stats/UnitCalcStats.h"
#include "definitions/formulas/BalanceStatsUnit.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "definitions/formulas/FormulaEnemyWave.h"
#include "definitions/formulas/FormulaUnitStats.h"
#include "devtools/plots/CSVWriter.h"
#include "town/equipment/EquipmentEnhancement.h"

namespace {

using namespace FormulaCurrency;
using namespace FormulaEnemyWave;
using namespace FormulaUnitStats;
using enum UnitType;

constexpr char kKindsHeading[] = "Level,Hero,Leader,Tower,Castle,TownArcher";
// A player with the usual boosts gets this much of a wave's pools.
constexpr double kBoosted = 1.5;

// A line for each sample: the sample itself, and the cells that `cellsOf` gives for it.
void Plot(const std::string& name, std::string heading, const auto& samples, auto cellsOf) {
  LogFile::Lines lines{std::move(heading)};
  for (const int x : samples) lines.push_back(fmt::format("{},{}", x, cellsOf(x)));
  CSVWriter::WriteLog("PlotCSV", name, lines);
}

std::string EnhanceCells(ItemTier tier, int level) {
  using namespace ExtensionEquipmentEnhancement;
  const std::optional<ItemContainer> material = GetCostMaterialEnhance(tier, level);
  return fmt::format("{},{},{},", GetCostCurrencyEnhance(tier, level).cost,
                     material ? fmt::format("{}{}", material->itemName, material->amount) : "0", SuccessRate(tier, level));
}

}  // namespace

std::vector<int> PlotFormula::CreateNumberRun() {
  std::vector<int> run;
  for (int x = 1, step = 1; x <= 100'000; x += step) {
    run.push_back(x);
    if (x == step * 100) step *= 10;
  }
  return run;
}

void PlotFormula::PlotAll() const {
  PlotCoinPool();
  PlotUnitUpgrade();
  PlotEnemyPowerWave();
  PlotMana();
  PlotPowerUnit();
  PlotLevelPlayer();
  PlotItemUpgrade();
  PlotEnemySpawnDelay();
  PlotMainStats();
}

void PlotFormula::PlotCoinPool() const {
  Plot("PlotCoin", "Wave,Coin", numberRun, [](int wave) { return GetPoolCoinInWave(wave) * kBoosted; });
}

void PlotFormula::PlotUnitUpgrade() const {
  Plot("PlotUnitUpgrade", kKindsHeading, numberRun, [](int level) {
    const auto cost = [level](UnitType kind) { return GetCostUpgradeUnit(kind, level); };
    return fmt::format("{},{},{},{},{}", cost(Hero), cost(Leader), cost(Tower), cost(Castle), cost(TownArcher));
  });
}

void PlotFormula::PlotEnemyPowerWave() const {
  Plot("PlotEnemyPowerWave", "Wave,Power,EXP Pool", numberRun,
       [](int wave) { return fmt::format("{}, {:.1f}", GetMaxPowerInWave_2(wave), GetPoolEXPInWave(wave) * kBoosted); });
}

void PlotFormula::PlotMana() const {
  Plot("PlotMana", "Level,ManaCastle,ManaRegen,15Use,20Use,30use,50use", numberRun, [](int x) {
    const auto level = static_cast<float>(x);
    std::string cells = fmt::format("{},{:.1f}", GetManaPoolPlayerOnLevel(500, level), GetManaRegenPlayerOnLevel(1, level));
    for (const float base : {15.f, 20.f, 30.f, 50.f}) cells += fmt::format(", {:.0f}", GetSkillCostOnLevel(base, level));
    return cells;
  });
}

// Of as many of each kind as a castle in the middle of the game holds.
void PlotFormula::PlotPowerUnit() const {
  Plot("PlotPowerUnit", kKindsHeading, numberRun, [](int level) {
    const auto power = [level](UnitType kind) { return PowerUnitOnLevel(static_cast<float>(level), kind); };
    return fmt::format("{},{},{},{},{}", 6 * power(Hero), power(Leader), 4 * power(Tower), power(Castle), 15 * power(TownArcher));
  });
}

void PlotFormula::PlotLevelPlayer() const {
  constexpr int kLastWaveWithLevel = 10'000;
  int summedUpTo = 0;
  std::int64_t stack = 0;
  Plot("PlotLevelPlayer", "Wave,EXP Wave,EXP Stack,PlayerLevel", numberRun, [&](int wave) {
    if (wave < summedUpTo) stack = summedUpTo = 0;
    while (summedUpTo < wave) stack += GetPoolEXPInWave(++summedUpTo);
    return fmt::format("{},{},{}", GetPoolEXPInWave(wave), stack, wave <= kLastWaveWithLevel ? MultiplyLevelUp(stack) + 1 : 1);
  });
}

void PlotFormula::PlotItemUpgrade() const {
  static constexpr ItemTier kTiers[] = {ItemTier::S, ItemTier::A, ItemTier::B, ItemTier::C, ItemTier::D};
  std::string heading = "Level";
  for (const ItemTier tier : kTiers) heading += fmt::format(",{0} cost0,{0} cost1,{0} sucR", tier);
  Plot("PlotItemUpgrade", heading, std::views::iota(2, 101), [](int level) {
    std::string cells;
    for (const ItemTier tier : kTiers) cells += EnhanceCells(tier, level);
    return cells;
  });
}

void PlotFormula::PlotEnemySpawnDelay() const {
  Plot("PlotEnemySpawnDelay", "Wave,SubWave,EnemyAmount,PerUnit(s),PerSubWave(s),SumWave(s)", numberRun, [](int wave) {
    const int subWaves = GetAmountSubWave(wave), amount = GentAmountEnemyInWave(wave);
    const float perSubWave = GetSubWaveSpawnDelay(wave, amount);
    const float perUnit = GetSpawnUnitDelay(wave);
    const float whole = perSubWave * static_cast<float>(subWaves - 1) + perUnit * static_cast<float>(amount);
    return fmt::format("{},{},{:.2f},{:.2f},{:.2f}", subWaves, amount, perUnit, perSubWave, whole);
  });
}

// "Hit" is how many blows of his own he would stand.
void PlotFormula::PlotMainStats() const {
  Plot("PlotMainStats", "Level,DMG,HP,Hit", numberRun, [](int level) {
    const auto stat = [level](StatRatio ratio) {
      return UnitCalcStats::FinalBaseStatsOnLevel(1, 100, PowerUnitOnLevel(static_cast<float>(level), Hero),
                                                  BalanceStatsUnit::MultUnitTypeStat(ratio, UnitTag::Player, Hero, UnitGenre::Normal));
    };
    const float damage = stat(StatRatio::Damage), health = stat(StatRatio::Health);
    return fmt::format("{},{},{:.2f}", damage, health, damage > 0 ? health / damage : 0);
  });
}
