#pragma once

#include <vector>

#include "engine/data/Assets.h"

class DataSummonedUnit;

// Enemies that are kept out of ordinary waves.
class DataSpecialEnemies : public Asset {
 public:
  static constexpr auto path = "_DataScriptable/WaveEnemies/DataSpecialEnemies";

  std::vector<const DataSummonedUnit*> onlyBossWave;
  std::vector<const DataSummonedUnit*> onlyBossSkill;
  std::vector<const DataSummonedUnit*> onlyMap;
  std::vector<const DataSummonedUnit*> onlyEvent;

  // Those that are in none of the lists, last first.
  std::vector<const DataSummonedUnit*> FilterOutForNormalWave(const std::vector<const DataSummonedUnit*>& units) const;

  FIELDS(onlyBossWave, onlyBossSkill, onlyMap, onlyEvent);
};
