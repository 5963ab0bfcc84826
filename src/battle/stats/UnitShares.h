#pragma once

#include <vector>

#include "definitions/types/Enums.h"
#include "engine/core/Ref.h"

class StatsUnitController;

// A bonus to which several units contribute. A unit's skills are built anew several times in each battle and name their share every
// time, so each unit counts once, with what it said last.
class UnitShares {
 public:
  // A share of 0 takes the unit's back.
  void Set(StatsUnitController& unit, float share);
  float SumOf(UnitTag side) const;

 private:
  struct Share {
    Ref<StatsUnitController> unit;
    float amount;
  };
  std::vector<Share> shares_;
};
