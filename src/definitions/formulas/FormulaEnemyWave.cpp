#include "definitions/formulas/FormulaEnemyWave.h"

#include "app/helpers/JMath.h"
#include "definitions/formulas/FormulaRange.h"
#include "definitions/formulas/FormulaUnitStats.h"
#include "definitions/random/RandomSystemSeed.h"
#include "definitions/remote/ABBalanceController.h"
#include "definitions/units/DataSummonedUnit.h"
#include "definitions/waves/EnemySet.h"
#include "definitions/waves/ManualWaveCollector.h"

namespace FormulaEnemyWave {
namespace {

// After this wave the curves grow more slowly.
constexpr int kLastSteepWave = 10000;

// Round numbers are harder.
int MilestonePercent(int wave) {
  constexpr std::pair<int, int> kEveryAndPercent[] = {{10, 10}, {50, 10}, {100, 10}, {3, 3}, {5, 5}};
  int percent = 0;
  for (const auto& [every, bonus] : kEveryAndPercent) percent += wave % every == 0 ? bonus : 0;
  return percent;
}

// Within a band the count climbs from `min` towards `max`, with a wobble so that it doesn't feel like a ruler.
int UntunedAmount(int wave) {
  struct Band {
    int firstWave, min, max;
  };
  constexpr Band kBands[] = {{1000, 200, 200}, {500, 100, 150}, {100, 60, 100}, {1, 20, 60}};

  int bandEnd = kBands[0].firstWave;
  for (const auto& [firstWave, min, max] : kBands) {
    if (wave >= firstWave) {
      const float x = static_cast<float>(wave) / static_cast<float>(bandEnd) * 100;
      return JMath::JRoundToInt(static_cast<float>(min) + (x + 1.2f * std::sin(x)) * static_cast<float>(max - min) / 100);
    }
    bandEnd = firstWave;
  }
  return kBands[0].max;
}

float DrawDelay(Vec2 range) { return RandomSystemSeed::RandomRange(SeedType::TimeDelaySpawn, range.x, range.y); }

}  // namespace

int GetMaxPowerInWave_2(int wave) {
  wave = std::max(wave, 1);
  const auto w = static_cast<float>(wave);
  const bool steep = wave <= kLastSteepWave;
  const float base = steep ? std::pow((w - 1) * 100, 0.9f) + 100 : std::pow((w - (kLastSteepWave + 1)) * 100, 0.7142857f) + 251288.5625f;
  const float percent = AddPowerWaveRange(wave) + static_cast<float>(MilestonePercent(wave) + (steep ? 150 : 100));
  const float tuned = FormulaRange::Tune(&FormulaRange::USE_FOR_POWER_WAVE_ENEMIES_00, base * percent / 100, w);
  return JMath::JRoundToInt(ModPowerWave(tuned, wave));
}

float AddPowerWaveRange(int wave) {
  const auto* test = ABBalanceController::InForce(&ABBalanceController::balancePowerWave);
  return ABBalancePowerWave::BonusPercent(test ? test->caseIndex : ABCase::Default, wave);
}

float ModPowerWave(float pow, int /*wave*/) {
  const auto* test = ABBalanceController::InForce(&ABBalanceController::balancePowerWaveMod);
  return test ? test->FinalPowerMod(pow) : pow;
}

float GetEnemyLevel(int wave) {
  const auto w = static_cast<float>(std::max(wave, 1));
  const float level =
      wave <= kLastSteepWave ? std::pow(5 * (w - 1), 0.6896551f) + 1 : std::pow(5 * (w - (kLastSteepWave + 1)), 0.625f) + 1741.4789f;
  return FormulaRange::Tune(&FormulaRange::USE_FOR_LEVEL_ENEMIES_01, level, w);
}

float GetPowerUnitByWave(int wave, UnitType unitType) { return FormulaUnitStats::PowerUnitOnLevel(GetEnemyLevel(wave), unitType); }

int GentAmountEnemyInWave(int wave) {
  return JMath::JRoundToInt(FormulaRange::Tune(&FormulaRange::USE_FOR_ENEMIES_AMOUNT_PER_WAVE_02, static_cast<float>(UntunedAmount(wave)),
                                               static_cast<float>(wave)));
}

int GetAmountSubWave(int wave) {
  if (wave >= 1000) return CAP_SUB_WAVE;
  return wave % 10 == 0 ? 9 : wave % 5 == 0 ? 8 : wave % 3 == 0 ? 7 : CAP_SUB_WAVE;
}

int GetAmountEliteInWave(int wave) { return GetAmountSubWave(wave) - (wave % 2 == 0 ? 0 : 2); }

int GetAmountBossInWave(int wave) { return wave % 5 == 0 ? 1 : 0; }

int GetSubWaveBoss(int totalSubWave) { return totalSubWave * 3 / 4; }

int GetAmountUnitInSubWave(int subWave, int totalUnit, int sumTo) { return std::max(1, GetPowerInSubWave(subWave, totalUnit, sumTo)); }

int GetPowerInSubWave(int subWave, int totalPower, int sumTo) {
  return JMath::JRoundToInt(JMath::JNOfSumTo(sumTo, totalPower) * static_cast<float>(subWave));
}

float GetSpawnUnitDelay(int /*wave*/) { return DrawDelay(SpawnDelayRange); }

float GetSubWaveSpawnDelay(int wave, int amount) {
  return AdditionTimeSubWaveSpawnDelay(wave, DrawDelay(DynamicSubWaveSpawnDelayAmountUnit(amount)));
}

Vec2 DynamicSubWaveSpawnDelayAmountUnit(int amount) { return amount > 100 ? SubWaveSpawnDelay : Vec2{2, SubWaveSpawnDelay.y}; }

float AdditionTimeSubWaveSpawnDelay(int wave, float currentTime) {
  const float lateness = std::min(static_cast<float>(wave) / MAXWaveRangeTime, 1.f);
  return (lateness * MAXPercentAddTime / static_cast<float>(GetAmountSubWave(wave)) + 1) * currentTime;
}

float AddPowerRelationTimeSubWave(int wave, float power) {
  constexpr int kFirstLateWave = 200;
  return wave < kFirstLateWave ? 0 : MAXPercentAddTime * (static_cast<float>(wave) / MAXWaveRangeTime) * power;
}

std::vector<EnemySet> ManualSubWaveToEnemySets(const ManualSubWaveEnemySet& manual, int currentWave) {
  const int subWavePower =
      GetPowerInSubWave(manual.subWave, GetMaxPowerInWave_2(currentWave), JMath::JSumTo(1, GetAmountSubWave(currentWave)));
  std::vector<EnemySet> sets;
  for (const ManualEnemySet& entry : manual.manualEnemies) {
    if (!entry.enemy) continue;
    EnemySet& set = sets.emplace_back(entry.enemy, entry.amountPerRound, entry.isOverrideLevel ? entry.level : GetEnemyLevel(currentWave));
    set.power = FormulaUnitStats::PowerUnitOnLevel(set.level, entry.enemy->GetUnitType()) * entry.enemy->GetMultPowerOnUnit();
    if (!entry.isOverrideAmountPerRound) set.amountPerRound = JMath::JRoundIntUp(static_cast<float>(subWavePower) / set.power);
  }
  return sets;
}

}  // namespace FormulaEnemyWave
