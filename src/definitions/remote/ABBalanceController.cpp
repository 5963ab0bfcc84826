#include "definitions/remote/ABBalanceController.h"

#include <limits>
#include <ranges>

#include "definitions/units/DataSummonedUnit.h"
#include "definitions/waves/DataUnlockWaveUnit.h"

int ABBalanceWaveUnit::GetUnlockWaveOverride(const DataSummonedUnit& enemy) const {
  const DataUnlockWaveUnit* config = IsDefault() ? nullptr : caseIndex == ABCase::A ? configA : configB;
  if (config) {
    for (const auto& [unit, waveUnlock] : config->modifyWaveUnlocks | std::views::reverse) {
      if (unit && !unit->isDisableData && unit->unitID == enemy.unitID) return waveUnlock;
    }
  }
  return enemy.unitUnlockWave;
}

float ABBalancePowerWave::BonusPercent(ABCase abCase, int wave) {
  struct Band {
    int lastWave;
    float percent[3];  // By ABCase.
  };
  static constexpr Band kBands[] = {{100, {0, 0, 0}},         {500, {5, 15, 5}},
                                    {1000, {15, 30, 10}},     {2000, {30, 45, 15}},
                                    {3000, {45, 60, 20}},     {4000, {60, 75, 25}},
                                    {5000, {75, 90, 30}},     {6000, {90, 105, 35}},
                                    {7000, {105, 120, 40}},   {8000, {120, 135, 45}},
                                    {9000, {135, 150, 50}},   {10000, {150, 165, 55}},
                                    {100000, {180, 195, 85}}, {std::numeric_limits<int>::max(), {240, 255, 145}}};
  return std::ranges::lower_bound(kBands, wave, {}, &Band::lastWave)->percent[static_cast<int>(abCase)];
}

int ABBalanceHeroPrice::GetCost(int oldCost) const {
  if (caseIndex == ABCase::A) return oldCost == 5000 ? oldCost : oldCost + 25000;
  return caseIndex == ABCase::B ? 10000 : oldCost;
}

int ABBalanceController::UnlockWaveOf(const DataSummonedUnit& enemy) {
  const ABBalanceWaveUnit* test = InForce(&ABBalanceController::balanceWaveUnit);
  return test ? test->GetUnlockWaveOverride(enemy) : enemy.unitUnlockWave;
}
