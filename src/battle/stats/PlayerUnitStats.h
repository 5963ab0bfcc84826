#pragma once

#include "battle/stats/StatsUnitController.h"

// The stat holders of the player's own units. They differ in the curve that their power follows and in how they stand.
class StatsPlayerUnitController : public StatsUnitController {
 protected:
  void InitAs(UnitType kind, UnitStand stand);
};

class StatsHeroUnitController : public StatsPlayerUnitController {
 public:
  void OnStart() override;
  void Init() override { InitAs(UnitType::Hero, UnitStand::OnCastle); }
};

class StatsUnitLeaderController : public StatsPlayerUnitController {
 public:
  // How every leader behaves on the field, whoever it is.
  DataTypeSummonUnit dataLeader;

  void Init() override;
  bool IsUnitDie() const override;
};

class StatsTowerController : public StatsPlayerUnitController {
 public:
  void Init() override { InitAs(UnitType::Tower, UnitStand::Ground); }
};

class StatsTownArcherController : public StatsPlayerUnitController {
 public:
  void Init() override { InitAs(UnitType::TownArcher, UnitStand::OnCastle); }
  bool IsUnitDie() const override { return false; }
};
