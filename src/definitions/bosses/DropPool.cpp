/*
 * Turns a boss's round into a drop rate, and that rate into whole items. DropRate comes first; its
 * result is passed to RollAmount for a kill, or to RangeItemDrops and ItemDrops for the preview.
 */
#include "definitions/bosses/DropPool.h"

#include <algorithm>
#include <cmath>

#include "app/helpers/JMath.h"
#include "definitions/random/RandomSystemSeed.h"

namespace {

float DrawPercent(SeedType purpose) { return static_cast<float>(RandomSystemSeed::RandomRange(purpose, 0, 100)); }

}  // namespace

float DropPool::DropRate(int bossRound) const {
  constexpr float kDecay = 0.99f, kLeastStep = 0.5f;
  const float limit = static_cast<float>(amountLimit) * 100;
  float rate = percentDropRate;
  // Round 0 already adds one step: 50 with 10 per round gives 60, then 69.9. The 64-bit counter
  // can pass the largest int.
  for (int64_t round = 0; round <= bossRound && addPercentDropPerRound > 0; ++round) {
    rate += std::max(std::pow(kDecay, static_cast<float>(round)) * addPercentDropPerRound, kLeastStep);
    if (amountLimit > 0 && rate >= limit) return limit;
  }
  return rate;
}

int DropPool::DropAmount(float rate, int start) { return rate > 0 ? start + JMath::JRoundIntDown(rate / 100) : 0; }

int DropPool::RollAmount(float rate) { return DropAmount(rate, 0) + (DrawPercent(SeedType::ItemDrop) < std::fmod(rate, 100.f) ? 1 : 0); }

DropPool::Range DropPool::RangeItemDrops(float rate) const {
  const float items = rate / 100;
  return {std::max(JMath::JRoundIntDown(items * 0.5f), JMath::JRoundIntDown(percentDropRate / 100)), JMath::JRoundIntUp(items * 1.5f)};
}

// At a rate of 250 with a range of 2 to 4, a draw of 30 makes luck 80, hence 3.6, rounded down to
// 3.
int DropPool::ItemDrops(float rate) const {
  const auto [least, most] = RangeItemDrops(rate);
  const float luck = std::min(std::abs(std::fmod(rate, 100.f) + DrawPercent(SeedType::Normal)), 100.f);
  return JMath::JRoundIntDown(luck / 100 * static_cast<float>(most - least) + static_cast<float>(least));
}
