#pragma once

#include <array>
#include <string>

#include "definitions/types/Enums.h"
#include "engine/core/Component.h"
#include "engine/data/Actions.h"
#include "engine/data/Fields.h"
#include "engine/math/Color.h"

// Summons a unit of an absurd level for either side. The duel does not count it.
class SpawnDummy : public Component {
 public:
  // The id of a summon or an enemy.
  std::string dummy = "s004";
  UnitTag unitTag = UnitTag::Player;
  // For the player's side, and for the other.
  std::array<Vec2, 2> pos{{{1.5f, -2.2f}, {5.7f, -2.2f}}};
  FIELDS(dummy, unitTag, pos);
  ACTIONS(SpawnDummyTest);

  void SpawnDummyTest() const;
};

// Puts a leader before either castle, to see how it would do in the arena. The duel does not count it.
class SpawnLeader : public Component {
 public:
  std::string leader = "l001t1c1";
  UnitTag unitTag = UnitTag::Enemy;
  FIELDS(leader, unitTag);
  ACTIONS(Deploy);

  void Deploy() const;
};

// Where a frame-rate test of spawning would hook in, when the tester asks for one. It has none of its own, and says so.
class HowToSpawnUnit : public Component {
 public:
  ACTIONS(OnStart);

  void OnStart() override;
};

ENUM(DropDownSide, Left, Right);

// These two only hold values.

struct DropDownControl : Component {
  DropDownSide side = DropDownSide::Left;
  FIELDS(side);
};

struct ChangeColor : Component {
  int id = 0;
  Color heroColor, towerColor, leaderColor, summonColor;
  FIELDS(id, heroColor, towerColor, leaderColor, summonColor);
};
