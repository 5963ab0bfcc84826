#pragma once

#include <string>
#include <vector>

#include "engine/data/Assets.h"

class DataSummonedUnit;

struct ModifyWaveUnlock {
  const DataSummonedUnit* unit = nullptr;
  int waveUnlock = 0;

  FIELDS(unit, waveUnlock);
};

// Other waves for the first appearance of some enemies, to be tried on a part of the players.
class DataUnlockWaveUnit : public Asset {
 public:
  bool isDisable = false;
  std::string id;
  std::string nameWave;
  std::vector<ModifyWaveUnlock> modifyWaveUnlocks;

  FIELDS(isDisable, id, nameWave, modifyWaveUnlocks);
};
