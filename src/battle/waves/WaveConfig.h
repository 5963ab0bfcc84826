#pragma once

#include "engine/core/Component.h"

class CloneDataBossUnit;
class DataWorldBoss;
class WavePlayListData;

// The battles that have no play list: that against a world boss, and the developers' test wave, with one enemy that stands still and never
// falls, to try abilities on. The exit button ends it.
class WaveConfig : public Component {
 public:
  // Its first enemy is the one that stands there.
  const WavePlayListData* testWave = nullptr;
  bool isTestWave = false;
  // Whom the next such battle is against, and who stands on the field.
  const DataWorldBoss* prefabBoss = nullptr;
  Ref<CloneDataBossUnit> currentWorldBoss;

  void OnCreate() override;

  void SpawnUnitTest() const;

  // With the power of the player's round.
  void SpawnBoss();
  // The normal wave that this round counts as.
  int GetWaveRefWorldBoss() const;
};
