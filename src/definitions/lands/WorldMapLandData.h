#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "definitions/items/ItemPack.h"
#include "definitions/lands/MapZone.h"
#include "definitions/types/Cost.h"
#include "definitions/types/Effect.h"
#include "definitions/types/Enums.h"
#include "definitions/types/Identity.h"
#include "definitions/waves/DataEnemyType.h"
#include "engine/data/Assets.h"
#include "engine/data/Fields.h"
#include "engine/draw/Sprite.h"
#include "engine/math/Vec2.h"

class DataTypeWaveSkill;
class DataWorldBoss;

ENUM(MapSpotType, Conquer, NoneConquer = 2, WorldBoss);

struct WorldMapEnemies {
  UnitGenre genre = UnitGenre::Normal;
  int amount = 0;

  FIELDS(genre, amount);
};

// Who holds a land: a world boss, a wave of the land's own, or else the numbered wave `enemyUnlock`.
struct WorldMapEnemiesSet {
  OptionalAsset<const DataWorldBoss> worldBoss;
  int coinPool = 0;
  int expPool = 0;
  int power = 0;
  int amountSubWave = 0;
  // Enemies that appear from this wave on, or earlier, may come.
  int enemyUnlock = 1;
  std::vector<WorldMapEnemies> enemies;
  // A genre without one mixes all types evenly.
  std::map<UnitGenre, CustomMixedType> customMixed;

  bool HasOwnWave() const { return amountSubWave != 0 && GetSumAmountUnit() != 0; }
  // Of one genre, or of all.
  int GetSumAmountUnit(std::optional<UnitGenre> genre = std::nullopt) const;
  CustomMixedType GetPercentMixed(UnitGenre genre) const;

  FIELDS(worldBoss, coinPool, expPool, power, amountSubWave, enemyUnlock, enemies, customMixed);
};

// What lies behind the battle for a land, from far to near, and what drifts through its air.
struct Landscape {
  Sprite sky, clouds, peaks, hills, woods, ground, front;
  Effect weather;

  FIELDS(sky, clouds, peaks, hills, woods, ground, front, weather);
};

// A land of the world map. Winning it pays once; from then on it pays by the minute, and more with each level.
class WorldMapLandData : public Asset, public IIdentity, public IDataDisable {
 public:
  static constexpr int kMaxLevel = 10;

  MapSpotType mapSpotType = MapSpotType::Conquer;
  bool isDisable = false;
  std::string idPoint;
  std::string namePoint;
  // Its place along the way across the map.
  int indexPoint = 0;
  MapZone zone = MapZone::Meadow;
  // The wave that it counts as, for the recommended power and for wave skills.
  int levelWaveMonsters = 1;
  // The lock keys that it opens.
  std::vector<std::string> benefitKeys;
  Cost upgradeCostStart;
  float upgradeCostMaltPerLv = 1;
  std::vector<ItemPack> rewardFirstClear;
  // By the minute at level 0, and what each level adds to each of them.
  std::vector<Cost> rewardPermanent;
  std::vector<float> multPermanentPerLv;
  WorldMapEnemiesSet monster;
  int maxWaveSkills = 1;
  // So many of them come from the zone's pool.
  int zoneSkillAmount = 1;
  // If there are any, they are the land's wave skills and nothing is drawn.
  std::vector<const DataTypeWaveSkill*> customWaveSkills;
  Sprite picture;
  Vec2 mapPosition;
  Landscape landscape;

  const std::string& uniqueID() const override { return idPoint; }
  const std::string& nameObject() const override { return namePoint; }
  bool IsDisableData() const override { return isDisable; }

  int GetPowerRecommended_2() const;
  // From that level to the next, in the currency of `upgradeCostStart`.
  int GetCostUpgrade(int lv) const;
  std::vector<Cost> RewardPermanent(int lv) const;
  int GetAmountNormalWaveSkills() const { return maxWaveSkills - zoneSkillAmount; }

  FIELDS(mapSpotType, isDisable, idPoint, namePoint, indexPoint, zone, levelWaveMonsters, benefitKeys, upgradeCostStart,
         upgradeCostMaltPerLv, rewardFirstClear, rewardPermanent, multPermanentPerLv, monster, maxWaveSkills, zoneSkillAmount,
         customWaveSkills, picture, mapPosition, landscape);
};
