#pragma once

#include "battle/stats/StatsUnitController.h"

// The stat holders of the player's own units. They differ in the curve that their power follows and in how they stand.

class StatsHeroUnitController : public StatsUnitController {
 public:
  void OnStart() override;
  void Init() override;
};

class StatsUnitLeaderController : public StatsUnitController {
 public:
  // How every leader behaves on the field, whoever it is.
  DataTypeSummonUnit dataLeader;

  void Init() override;
  bool IsUnitDie() const override;
};

class StatsTowerController : public StatsUnitController {
 public:
  void Init() override;
};

class StatsTownArcherController : public StatsUnitController {
 public:
  void Init() override;
  bool IsUnitDie() const override { return false; }
};
