#pragma once

#include <array>
#include <vector>

#include "devtools/arena/PlayerDataPVP.h"

class SummonUnitBase;
struct DataTypeSummonUnit;

// Puts on the field what the two sides buy, and the waves, which fight for side B.
class Spawner : public Component {
 public:
  // The entry of a unit that is gone is emptied, not removed.
  using Units = std::vector<Ref<SummonUnitBase>>;

  float spawnerRate = 8, timeToSpawnEnemy = 0;
  int maxEnemyWave = 5, enemyWave = 0;
  // The greatest is never reached.
  int minEnemyAmount = 3, maxEnemyAmount = 6;
  // The damage of a bought unit and of one from a wave, before the ratios of its kind.
  float heroPower = 90, enemyPower = 20;
  // The knights, archers and mages that were bought on both sides.
  std::array<int, 3> heroSpawnCount{};
  FIELDS(spawnerRate, timeToSpawnEnemy, maxEnemyWave, enemyWave, minEnemyAmount, maxEnemyAmount, heroPower, enemyPower, heroSpawnCount);
  ACTIONS(EnemySpawn);

  std::vector<const DataSummonedUnit*> enemyPrefab;
  std::vector<Vec2> spawnPoint, enemySpawnPoint;
  Units heroInField, enemyInField;
  Ref<PlayerDataPVP> playerDataPvpA, playerDataPvpB;

  Units& InField(bool isEnemy) { return isEnemy ? enemyInField : heroInField; }

  void SelectHeroPvP(const UnitButtons& unitButtons);
  void EnemySpawn();

 private:
  void Place(const DataSummonedUnit& kind, float power, bool isEnemy);
};

// With a body from the battle's pool.
SummonUnitBase& SummonAt(Vec2 place, const DataSummonedUnit& kind, const DataTypeSummonUnit& record, UnitTag side);
