#pragma once

#include <vector>

#include "definitions/waves/EnemySet.h"
#include "engine/data/Assets.h"

// One wave, ready to be played: its sub-waves in the order they come.
struct WavePlayListDataType {
  int waveIndexOfOverwrite = 0;
  std::vector<SubWaveEnemySet> subWaveEnemySet;
  float averageLevelAdd = 0;

  int SumPowerStats() const;
  int SumAmount() const;
};

// A whole wave written by hand, which stands in for the generated one.
class WavePlayListData : public Asset {
 public:
  int waveIndexOfOverwrite = 0;
  std::vector<SubWaveEnemySet> subWaveEnemySet;
  float averageLevelAdd = 0;

  WavePlayListDataType GetPlayList() const { return {waveIndexOfOverwrite, subWaveEnemySet, averageLevelAdd}; }

  FIELDS(waveIndexOfOverwrite, subWaveEnemySet, averageLevelAdd);
};
