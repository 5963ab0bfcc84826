#pragma once

#include <optional>

#include "engine/core/Component.h"

class CloneDataBossUnit;
class CloneDataSummonedUnit;
class DataWorldBoss;
struct EnemySet;
struct WavePlayListDataType;

// Lets the enemies of a play list onto the road, one after the other, just outside the battle view.
class EnemySpawnController : public Component {
 public:
  static inline Ref<EnemySpawnController> Instance;

  Vec2 spawnPosition{17.6f, -2.2f};
  // The least and the greatest offset from there.
  Vec2 xAdd{-0.5f, 0.5f};
  Vec2 yAdd{-0.9f, 0.9f};
  Vec2 spawnPositionWB{18, -2};
  Ref<Object> worldBossParent;
  // No more enemies will come, so the wave is won when none is left.
  bool IsSummonFinished = false;

  void OnCreate() override { Instance = this; }

  // The caller starts it, and stops it when the battle ends.
  Routine SpawnEnemyCoroutine(WavePlayListDataType list, std::optional<Vec2> offset = std::nullopt);

  // None when the pool has no clone to give.
  CloneDataSummonedUnit* SpawnEnemy(const EnemySet& entry, Vec2 offset);
  CloneDataSummonedUnit* SpawnEnemy(const EnemySet& entry) { return SpawnEnemy(entry, GetEnemySpawnOffset()); }
  // One that neither walks nor attacks.
  CloneDataSummonedUnit* SpawnUnitTest(const EnemySet& entry, Vec2 offset);

  CloneDataBossUnit& SpawnWorldBoss(const DataWorldBoss& definition, Vec2 offset, int64_t power);

  // Keeps its distance from the last one, so that two enemies don't walk as one.
  Vec2 GetEnemySpawnOffset();

 private:
  Vec2 _oldPos;
};
