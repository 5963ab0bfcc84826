#pragma once

#include "battle/stats/StatsUnitController.h"

// The stat holder of a pooled unit. An enemy's numbers follow from its power; a summon's are handed over by whoever calls it.
class StatsUnitSummonController : public StatsUnitController {
 public:
  DataTypeSummonUnit dataSummonedUnit;

  void Init() override;
  // Init for a unit that a skill has called, with its numbers in `dataSummonedUnit`.
  void InitPlayerSummon();
  void SetBaseStats() override;
  // Back to what a free pool entry is.
  void Clear();

  Vec2 GetTransformPos(float y, UnitStand unitStand) const override;
  bool IsUnitDie() const override;
  void ExecuteCharm() override;

 private:
  bool isSummoned_ = false;
};
