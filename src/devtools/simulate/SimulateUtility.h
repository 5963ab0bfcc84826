#pragma once

#include <array>
#include <cstdint>
#include <vector>

#include "definitions/random/RandomSystemSeed.h"
#include "engine/math/Vec2.h"

class CloneDataSummonedUnit;
class DataPlayerHero;
class DataSummonedUnit;

// What the balancing tools share.
namespace SimulateUtility {

struct HeroSimulateResult {
  const DataPlayerHero* hero = nullptr;
  double Dps = 0;
  double TotalDmg = 0;
  double TotalHit = 0;
  double TotalTime = 0;
};

// A grid on the road, `far` from the player's castle: its middle, above and below, right and left, and the corners.
std::array<Vec2, 9> SetEnemyPosition(float far, Vec2 gap);
// One that neither walks nor casts, with the power of that level. None when the pool has no body left.
CloneDataSummonedUnit* SpawnEnemySingleType(float level, const DataSummonedUnit& enemy, Vec2 enemyPos);

struct Income {
  std::int64_t sumCoin = 0, sumExp = 0;
};
// What the waves from `min` to `max` pay. Every `replay`th is played twice (0: none); the buffs are percents on the totals.
Income SimulateCurrency(int min, int max, float buffCoin, float buffExp, int replay);

// Out of a pool that is not empty.
template <class T>
T TakeRandom(std::vector<T>& pool, SeedType seedType) {
  const auto drawn = pool.begin() + RandomSystemSeed::RandomRange(seedType, 0, static_cast<int>(pool.size()));
  T taken = std::move(*drawn);
  pool.erase(drawn);
  return taken;
}

}  // namespace SimulateUtility
