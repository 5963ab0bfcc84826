#pragma once

#include <string>
#include <vector>

#include "definitions/abilities/DataBossAbility.h"
#include "definitions/bosses/DropPool.h"
#include "definitions/bosses/WorldBossGrowth.h"
#include "definitions/types/Effect.h"
#include "definitions/units/DataSummonedUnit.h"

class CloneDataBossUnit;
class Object;

// Where a world boss lives.
struct BossCave {
  Sprite picture;
  // In front of the fighters, on the left.
  Sprite wall;
  // Views of it, behind the boss on its card and on its page.
  Sprite card, stage;
  // What drifts through the air.
  Effect weather;
  Sound music;

  FIELDS(picture, wall, card, stage, weather, music);
};

// A world boss as the screens, the rewards and the spawner know it. This kind only draws attacks from its present pattern; a boss with
// tricks of its own is a kind of its own.
class DataWorldBoss : public Asset {
 public:
  // Its place in the list of bosses. The wins against the first two are saved by that place, so theirs must not change.
  int order = 0;
  const DataSummonedUnit* dataSummonedUnit = nullptr;
  WorldBossGrowth worldBossGrowth;
  std::vector<DropPool> dropPools;
  // It begins with the first.
  std::vector<PatternBoss> patternBoss;
  // Seconds between two attacks.
  float sequentRate = 1;

  Sprite headIcon;
  BossCave cave;
  Effect entranceVFX;
  // On the button that leads to the bosses, while this is the latest one to be open.
  Effect shortcutVFX;
  Sound roarSound;
  Sound deathSound;

  const std::string& ID() const { return dataSummonedUnit->unitID; }
  const std::string& Name() const { return dataSummonedUnit->unitName; }

  // The fighter, ready for InitWorldBoss.
  virtual CloneDataBossUnit& Build(Object& parent) const;

  FIELDS(order, dataSummonedUnit, worldBossGrowth, dropPools, patternBoss, sequentRate, headIcon, cave, entranceVFX, shortcutVFX, roarSound,
         deathSound);
};
