#pragma once

#include <algorithm>
#include <vector>

#include "engine/data/Fields.h"

class DataSummonedUnit;

// So many enemies of one kind, how strong they are and what each of them pays.
struct EnemySet {
  const DataSummonedUnit* enemy = nullptr;
  int coinValue = 0;
  float expValue = 0;
  float power = 0;
  float level = 1;
  int amountPerRound = 0;

  EnemySet() = default;
  EnemySet(const DataSummonedUnit* enemy, int amount, float level) : enemy(enemy), level(std::max(level, 1.f)), amountPerRound(amount) {}

  FIELDS(enemy, coinValue, expValue, power, level, amountPerRound);
};

// The enemies that are let loose together.
struct SubWaveEnemySet {
  std::vector<EnemySet> enemies;
  int GetSubWaveAmount = 0;  // While the wave is made: the places that are still open.

  void AddEnemySet(const std::vector<EnemySet>& sets) { enemies.insert(enemies.end(), sets.begin(), sets.end()); }
  float GetPowerStats() const;

  bool IsEnemyFull() const { return GetSubWaveAmount <= 0; }
  void InitAmountEnemies(int places) { GetSubWaveAmount = places; }
  void InitAddEnemiesOnSubWave(int morePlaces) { GetSubWaveAmount += morePlaces; }
  void AddEnemiesOnSubWave(int placesTaken) { GetSubWaveAmount -= placesTaken; }

  FIELDS(enemies);
};
