#pragma once

#include <vector>

#include "engine/data/Assets.h"

class DataSummonedUnit;

// Level and amount follow from the wave unless they are overridden.
struct ManualEnemySet {
  const DataSummonedUnit* enemy = nullptr;
  bool isOverrideLevel = false;
  float level = 0;
  bool isOverrideAmountPerRound = false;
  int amountPerRound = 0;

  FIELDS(enemy, isOverrideLevel, level, isOverrideAmountPerRound, amountPerRound);
};

// Enemies that join the generated sub-wave of that number, or replace its own.
struct ManualSubWaveEnemySet {
  bool isOverrideOnSubWave_Optional = false;
  int subWave = 0;
  std::vector<ManualEnemySet> manualEnemies;

  FIELDS(isOverrideOnSubWave_Optional, subWave, manualEnemies);
};

// A designer's changes to one generated wave.
class ManualWavePlayListData : public Asset {
 public:
  static constexpr int kEveryWave = -99;

  bool isDisable = false;
  int waveIndexOfOverwrite = 0;
  bool isOverrideAllSubWave = false;
  std::vector<ManualSubWaveEnemySet> subWaveEnemySet;

  FIELDS(isDisable, waveIndexOfOverwrite, isOverrideAllSubWave, subWaveEnemySet);
};

class ManualWaveCollector : public Asset {
 public:
  static constexpr auto path = "_DataScriptable/WaveEnemies/Manual Wave/Manual Wave Collector";

  std::vector<const ManualWavePlayListData*> manualWavePlayListData;

  // The first enabled entry for that wave, or null.
  const ManualWavePlayListData* GetManualWave(int currentWave) const;

  FIELDS(manualWavePlayListData);
};
