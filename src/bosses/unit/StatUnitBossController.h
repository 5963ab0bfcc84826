#pragma once

#include "battle/stats/StatsUnitController.h"
#include "definitions/units/DatatypeUnit.h"

// The stat holder of a world boss, whose numbers follow from its power.
class StatUnitBossController : public StatsUnitController {
 public:
  static constexpr float FLY_HIGH = 3.5f;

  DataTypeSummonUnit dataTypeSummonUnit;

  void Init() override;
  Vec2 GetTransformPos(float y, UnitStand unitStand) const override;
  bool IsUnitDie() const override;
};
