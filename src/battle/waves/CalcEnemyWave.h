#pragma once

#include <span>
#include <vector>

#include "definitions/waves/DataEnemyType.h"
#include "definitions/waves/EnemySet.h"

// Chooses which kinds of enemy fill the places of a sub-wave.
namespace CalcEnemyWave {

using Candidates = std::span<const DataSummonedUnit* const>;

struct Weighted {
  int weight = 0;
  const DataSummonedUnit* data = nullptr;

  int Weight() const { return weight; }
};

// An enemy weighs as much as the mix gives to all the groups that it belongs to.
std::vector<Weighted> CreateWeightUnit(Candidates listEnemy, const CustomMixedType& mix);

// The first if none has any weight; none from an empty list.
const DataSummonedUnit* SelectWeightUnit(std::span<const Weighted> weighted);

// The one that waves have brought last; null from an empty list.
const DataSummonedUnit* GetUnlockedSummoned(Candidates listEnemy);

// One entry for each kind, in the order of their first draws. Every kind that has any weight is drawn once before one is drawn again.
std::vector<EnemySet> CreateEnemyInSubWave_2(float level, int amount, float unitPower, Candidates listEnemy, const CustomMixedType& mix);

}  // namespace CalcEnemyWave
