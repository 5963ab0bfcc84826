/*
 * Converts a round into a wave, the wave into a raw power, and that into the boss's tuned power.
 * The displayed power instead scales powerToWin by the growth since round 0, so a change to the
 * wave curve reaches both.
 */
#include "definitions/bosses/WorldBossGrowth.h"

#include <algorithm>
#include <cmath>

#include "app/helpers/JMath.h"
#include "definitions/formulas/FormulaRange.h"

int WorldBossGrowth::GetWaveWorldBoss(int round) const {
  const auto key = static_cast<float>(round);
  const float wave = percentPowerPerRound * (key + 1) + static_cast<float>(baseWavePower);
  return JMath::JRoundIntUp(FormulaRange::Tune(&FormulaRange::USE_FOR_WORLD_BOSS_ROUND_WAVE_19, wave, key));
}

// Waves below 1 count as 1, which gives 100 and keeps the base of the root from going negative.
// The second curve starts at wave 10001 with the value the first would have there, so its
// constants belong together.
int WorldBossGrowth::GetMaxPowerInWave_2(int wave) {
  constexpr int kFlattensAfter = 10'000;
  const float hundreds = static_cast<float>(std::max(wave, 1)) * 100;
  return JMath::JRoundToInt(wave <= kFlattensAfter ? std::pow(hundreds - 100, 0.9f) + 100
                                                   : std::pow(hundreds - 1'000'100, 5.f / 7) + 251'288.5625f);
}

int64_t WorldBossGrowth::PowerWorldBoss(int round) const {
  return JMath::JRoundToLong(static_cast<float>(GetMaxPowerInWave_2(GetWaveWorldBoss(round))) / 10 * 1.5f);
}

int64_t WorldBossGrowth::PowerWBOnRound(int round) const {
  constexpr float kLeastStep = 1.1f;
  auto power = static_cast<float>(PowerWorldBoss(Saturate<int>(int64_t{round} + 1)));
  // Round 0 is compared with itself, so it always gets the extra tenth.
  if (power / static_cast<float>(PowerWorldBoss(std::max(round, 1))) < kLeastStep) power = std::rint(power * kLeastStep);
  return JMath::JRoundIntUp(FormulaRange::Tune(&FormulaRange::USE_FOR_WORLD_BOSS_ROUND_DIRECT_POWER_20, power, static_cast<float>(round)));
}

int64_t WorldBossGrowth::GetPowerWorldBoss(int round) const {
  // As measured: a castle with twice the power stands up to a boss with three times as much.
  constexpr float kShareOfGrowth = 0.6f;
  const float growth = static_cast<float>(PowerWBOnRound(round)) / static_cast<float>(PowerWBOnRound(0));
  return JMath::JRoundToLong(static_cast<float>(powerToWin) * std::pow(growth, kShareOfGrowth));
}
