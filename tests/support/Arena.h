#pragma once

#include <deque>
#include <string_view>

#include "battle/castle/CastleUnit.h"
#include "battle/field/SummonUnitBase.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/units/CloneDataHeroUnit.h"
#include "battle/units/CloneDataLeaderUnit.h"
#include "battle/units/CloneDataSummonedUnit.h"
#include "battle/units/CloneDataTowerUnit.h"
#include "battle/units/CloneDataTownArcherUnit.h"
#include "definitions/units/DataSummonedUnit.h"
#include "support/EngineTest.h"

// A battlefield in the running engine, with a castle of level 1 and a wallet, but without waves, screens or a saved game. Fighters are
// put on it by hand, and a battle lasts until it is ended by hand.
class Arena {
 public:
  Arena();

  // By the ids of the game's own definitions.
  CloneDataHeroUnit& AddHero(std::string_view id, Vec2 place = {-2, 0}, float level = 1);
  CloneDataTowerUnit& AddTower(std::string_view id, Vec2 place = {-2, 0}, float level = 1);
  CloneDataTownArcherUnit& AddArcher(Vec2 place = {-5, 0}, float level = 1);
  CloneDataLeaderUnit& AddLeader(std::string_view id, Vec2 place = {1, -2}, float level = 1);

  // A copy of an enemy's or summon's definition, for the caller to change.
  DataSummonedUnit& Variant(std::string_view id = "e001");
  // An enemy that neither walks, defends itself nor hits critically, with as much health as it has power.
  DataSummonedUnit& Dummy();
  SummonUnitBase& AddEnemy(const DataSummonedUnit& kind, Vec2 place, float power = 100, int coins = 0, float experience = 0);
  SummonUnitBase& AddDummy(Vec2 place, float health = 1000) { return AddEnemy(Dummy(), place, health); }
  SummonUnitBase& AddSummon(const DataSummonedUnit& kind, Vec2 place, float damage, int health, UnitTag side = UnitTag::Player);

  void StartBattle();
  // As a win; runs on until the prepare phase is back.
  void EndBattle();

  static CastleUnit& Castle();
  // One that is never critical.
  static DamageData Hit(float damage, UnitTag attacker = UnitTag::Player, std::vector<DataTypeProc> effects = {});

 private:
  template <class Fighter, class Definition>
  Fighter& Place(Fighter& (*prefab)(Object&), const Definition* Fighter::* field, const Definition* definition, Vec2 place, float level);
  void ReadyFighters();

  Ref<Object> root_;
  std::vector<Ref<CloneBase>> placed_;
  // Owned by the scene, since units may look at their definition until they are destroyed.
  std::deque<DataSummonedUnit>* variants_;
};

class ArenaTest : public EngineTest, public Arena {};
