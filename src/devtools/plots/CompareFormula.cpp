#include "devtools/plots/CompareFormula.h"

#include <functional>
#include <stdexcept>
#include <vector>

#include "app/helpers/ExtensionNumberFormat.h"
#include "app/helpers/JMath.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "definitions/formulas/FormulaEnemyWave.h"
#include "definitions/formulas/FormulaRange.h"
#include "definitions/formulas/FormulaUnitStats.h"

namespace {

using Formula = std::function<double(int)>;

struct Series {
  std::string stepPrefix, sumPrefix;
  Formula at;
};

struct Kind {
  UnitType type;
  const char* inWords;
  bool CompareFormula::* isChecked;
};
constexpr Kind kKinds[] = {
    {UnitType::Hero, "hero", &CompareFormula::isHeroRangeCheck},
    {UnitType::Leader, "leader", &CompareFormula::isLeaderRangeCheck},
    {UnitType::Tower, "tower", &CompareFormula::isTowerRangeCheck},
    {UnitType::Castle, "castle", &CompareFormula::isCastleRangeCheck},
    {UnitType::TownArcher, "town archer", &CompareFormula::isTownArcherRangeCheck},
};

Formula CostOf(UnitType kind) { return std::bind_front(FormulaCurrency::GetCostUpgradeUnit, kind); }

void RequireRange(const CompareFormula& range) {
  if (range.startLv > range.endLv) throw std::invalid_argument("startLv lies above endLv");
}

double LogSum(const CompareFormula& range, std::string_view name, const Formula& formula) {
  double sum = formula(range.endLv);
  for (int key = range.startLv; key < range.endLv; ++key) sum += formula(key);
  Log::Info("Sum {} : {}", name, ExtensionNumberFormat::FormatGrouped(sum, 0));
  return sum;
}

// Step by step, and then from end to end.
void LogGrowth(const CompareFormula& range, const std::vector<Series>& all) {
  RequireRange(range);
  const auto compare = [](const Series& series, int from, int to) {
    return CompareFormula::PercentCompare(series.at(from), series.at(to), from, to);
  };
  for (int key = range.startLv; key < range.endLv; ++key)
    for (const Series& series : all) Log::Info("{}{}", series.stepPrefix, compare(series, key, key + 1));
  for (const Series& series : all) Log::Info("{}{} --", series.sumPrefix, compare(series, range.startLv, range.endLv));
}

Series WithSum(std::string_view name, Formula formula) {
  return {fmt::format("Analyse {} : ", name), fmt::format("-- Analyse {} Sum : ", name), std::move(formula)};
}

Series Plain(std::string_view name, Formula formula) {
  return {fmt::format("Analyse {} : ", name), fmt::format("-- Analyse {} : ", name), std::move(formula)};
}

// Whole numbers with all their digits, the others with those that the game's single precision has.
std::string Number(double value) {
  return value == std::floor(value) ? fmt::format("{:.0f}", value) : fmt::format("{}", static_cast<float>(value));
}

}  // namespace

std::string CompareFormula::PercentCompare(double first, double second, int indexC, int indexN) {
  return fmt::format(" P : {:.2f} % , D : {}  {} / {}  [ LV {} => {}]", (second - first) / first * 100, Number(second - first),
                     Number(first), Number(second), indexC, indexN);
}

void CompareFormula::Analyse() const {
  RequireRange(*this);
  const double coins = LogSum(*this, "Coin", FormulaCurrency::GetPoolCoinInWave);
  std::vector<double> costs;
  for (const Kind& kind : kKinds) costs.push_back(LogSum(*this, fmt::format("CostUpgrade{}", kind.type), CostOf(kind.type)));
  Log::Info("----Analyse----");
  for (size_t i = 0; i < costs.size(); ++i) Log::Info("Analyse percent {} : {:.2f} %", kKinds[i].inWords, costs[i] / coins * 100);
}

void CompareFormula::AnalyseRange() const {
  std::vector<Series> checked;
  if (isCoinRangeCheck) checked.push_back(WithSum("Range Coin", FormulaCurrency::GetPoolCoinInWave));
  for (const Kind& kind : kKinds)
    if (this->*kind.isChecked) checked.push_back(WithSum(fmt::format("Range {}", kind.type), CostOf(kind.type)));
  LogGrowth(*this, checked);
}

void CompareFormula::Experience() const {
  RequireRange(*this);
  Log::Info("Sum EXPLevelUP : {}", ExtensionNumberFormat::FormatGrouped(FormulaCurrency::GetSumEXPLevelUP(startLv, endLv), 0));
  Log::Info("Sum Harmonic : {:.4f}", JMath::JSumHarmonicNumber(startLv, endLv, 1));
}

void CompareFormula::WaveEnemy() const { LogGrowth(*this, {WithSum("WaveEnemy Power", FormulaEnemyWave::GetMaxPowerInWave_2)}); }

void CompareFormula::PowerUnitOnLevel() const {
  const auto power = [this](int level) {
    return JMath::JRoundToInt(FormulaUnitStats::PowerUnitOnLevel(static_cast<float>(level), unitType));
  };
  LogGrowth(*this, {WithSum(fmt::format("{} Power on lv", unitType), power)});
}

void CompareFormula::EnemyLevel() const { LogGrowth(*this, {Plain("Enemy Level  wave", FormulaEnemyWave::GetEnemyLevel)}); }

void CompareFormula::ManaCastle() const {
  LogGrowth(*this, {Plain("ManaCastle lv", std::bind_front(FormulaUnitStats::GetManaPoolPlayerOnLevel, 250.f))});
}

void CompareFormula::ManaUseSkill() const {
  LogGrowth(*this, {Plain("Mana Use Skill lv", std::bind_front(FormulaUnitStats::GetSkillCostOnLevel, manaUseBase))});
}

void CheckWaveValue::Check() const {
  Log::Info("coin : {}", FormulaCurrency::GetPoolCoinInWave(wave));
  Log::Info("exp  : {}", FormulaCurrency::GetPoolEXPInWave(wave));
  const int power = FormulaEnemyWave::GetMaxPowerInWave_2(wave);
  const RangeAmps table = FormulaRange::Instance().USE_FOR_POWER_WAVE_ENEMIES_00;
  const auto x = static_cast<float>(wave);
  Log::Info("power : {} (x {} + {} by its table)", power, FormulaRange::GetMultRange(x, table), FormulaRange::GetAddRange(x, table));
  Log::Info("power for coming late : {}", FormulaEnemyWave::AddPowerRelationTimeSubWave(wave, static_cast<float>(power)));
}
