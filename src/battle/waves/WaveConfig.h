#pragma once

#include <map>
#include <vector>

#include "definitions/waves/WavePlayListData.h"
#include "engine/core/Component.h"

class CloneDataBossUnit;
class DataWorldBoss;

// The battles that are not generated: that against a world boss, and those that developers have written by hand. Their test wave is one
// enemy that stands still and never falls, to try abilities on; the exit button ends it. The other lists are played by the tool "waves".
class WaveConfig : public Component {
 public:
  using PlayLists = std::vector<const WavePlayListData*>;

  // One for each switch, and one for neither.
  PlayLists bossWave, testWave, OldWave;
  // Drafts for numbered waves, and the same by their numbers. Generation pays no heed to them.
  PlayLists overwriteGenerateWaves;
  std::map<int, WavePlayListDataType> listOverwriteGenerateWaves;

  bool isTestWave = false;
  // Whom the next such battle is against, and who stands on the field.
  const DataWorldBoss* prefabBoss = nullptr;
  Ref<CloneDataBossUnit> currentWorldBoss;

  FIELDS(bossWave, testWave, OldWave, overwriteGenerateWaves, prefabBoss);

  void OnCreate() override;

  // The two switches exclude each other. That of the boss is the battle mode, and stays as it is while a battle runs.
  static bool IsBossWave();
  void SetBossWave(bool isOn);
  void SetTestWave(bool isOn);
  // Both switches off, with `normal` as the lists for that.
  void SetWave(PlayLists normal, bool isGenerateWave);
  void CreateOverwriteWaves();
  // What the switches have chosen.
  const PlayLists& wavePlayListData() const { return isTestWave ? testWave : IsBossWave() ? bossWave : OldWave; }

  // The first enemy of the test wave.
  void SpawnUnitTest() const;

  // Turns the boss's switch on.
  void BattleWorldBoss(const DataWorldBoss& worldBoss);
  // With the power of the player's round.
  void SpawnBoss();
  // The normal wave that this round counts as.
  int GetWaveRefWorldBoss() const;
};
