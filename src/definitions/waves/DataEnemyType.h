#pragma once

#include <vector>

#include "engine/data/Assets.h"

class DataSummonedUnit;

// How likely each group of enemies is in the waves where wave % mod is waveMod. A mod of 0 means wave waveMod alone, and -1 with a
// waveMod of 0 every wave.
struct CustomMixedType {
  int waveMod = 0;
  int mod = 0;
  float flyingPercentMix = 0;
  float overwhelmPercentMix = 0;
  float carryPercentMix = 0;
  float warriorPercentMix = 0;
  float tankPercentMix = 0;

  bool Matches(int wave) const { return waveMod == (mod == 0 ? wave : mod == -1 ? 0 : wave % mod); }

  FIELDS(waveMod, mod, flyingPercentMix, overwhelmPercentMix, carryPercentMix, warriorPercentMix, tankPercentMix);
};

// Sorts the enemies into groups, and gives waves a character by mixing the groups differently. An enemy in no group never appears.
class DataEnemyType : public Asset {
 public:
  bool isDisableData = false;
  std::vector<const DataSummonedUnit*> flyingType;
  std::vector<const DataSummonedUnit*> overwhelmType;
  std::vector<const DataSummonedUnit*> carryType;
  std::vector<const DataSummonedUnit*> warriorType;
  std::vector<const DataSummonedUnit*> tankType;
  std::vector<CustomMixedType> customMixedNormal;
  std::vector<CustomMixedType> customMixedElite;
  std::vector<CustomMixedType> customMixedBoss;

  FIELDS(isDisableData, flyingType, overwhelmType, carryType, warriorType, tankType, customMixedNormal, customMixedElite, customMixedBoss);
};
