#pragma once

#include "battle/stats/StatsUnitController.h"

// The stat holder of a pooled unit. An enemy's numbers follow from its power; a summon's are handed over by whoever calls it.
class StatsUnitSummonController : public StatsUnitController {
 public:
  DataTypeSummonUnit dataSummonedUnit;

  void Init() override;
  void InitPlayerSummon();

  Vec2 GetTransformPos(float y, UnitStand unitStand) const override;
  bool IsUnitDie() const override;
  void ExecuteCharm() override;

 private:
  bool isSummoned_ = false;
};
