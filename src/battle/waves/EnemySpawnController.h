#pragma once

#include <optional>

#include "engine/core/Component.h"

class CloneDataBossUnit;
class CloneDataSummonedUnit;
class DataWorldBoss;
struct EnemySet;
struct WavePlayListDataType;

// Lets the enemies of a play list onto the road, one after the other, just outside the battle view, and knows how far the wave has come.
class EnemySpawnController : public Component {
 public:
  static inline Ref<EnemySpawnController> Instance;

  Vec2 spawnPosition{17.6f, -2.2f};
  // The least and the greatest offset from there.
  Vec2 xAdd{-0.5f, 0.5f};
  Vec2 yAdd{-0.9f, 0.9f};
  Vec2 spawnPositionWB{18, -2};
  Ref<Object> worldBossParent;
  // Of the play list, and those of them that have set out. Both are 0 in a battle without one.
  int amountEnemies = 0, count = 0;
  // Those that wave skills have sent on top.
  int amountEnemyByWaveSkill = 0;
  // No more enemies will come, so the wave is won when none is left. A large wave does not wait for its last stragglers.
  bool IsSummonFinished = false;
  // One more of the play list has set out.
  Event<> Advanced;

  void OnCreate() override { Instance = this; }

  // For the next battle, of whatever kind.
  void Reset();
  // The share of the wave that has set out, from 0 to 1.
  float PercentWave() const { return static_cast<float>(count) / static_cast<float>(std::max(amountEnemies, 1)); }

  // The caller starts it, and stops it when the battle ends.
  Routine SpawnEnemyCoroutine(WavePlayListDataType list, std::optional<Vec2> offset = std::nullopt);

  // None when the pool has no clone to give.
  CloneDataSummonedUnit* SpawnEnemy(const EnemySet& entry, Vec2 offset);
  // The same for a wave skill, whose enemies are none of the play list's.
  CloneDataSummonedUnit* SpawnReinforcement(const EnemySet& entry);
  // One that neither walks nor attacks.
  CloneDataSummonedUnit* SpawnUnitTest(const EnemySet& entry, Vec2 offset);

  CloneDataBossUnit& SpawnWorldBoss(const DataWorldBoss& definition, Vec2 offset, int64_t power);

  // Keeps its distance from the last one, so that two enemies don't walk as one.
  Vec2 GetEnemySpawnOffset();

 private:
  void Advance();

  Vec2 _oldPos;
};
