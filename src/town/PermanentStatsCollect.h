#pragma once

#include "definitions/types/ContainerValueOperate.h"
#include "engine/core/Component.h"

struct DatatypeUnit;

// The lasting buffs of buildings and banners. There are none yet, so no scene has one.
class PermanentStatsCollect : public Component {
 public:
  static inline Ref<PermanentStatsCollect> Instance;

  // Puts back the boosts on coins, experience and the crystal cap, which the end of a battle takes away.
  void ExecuteSystemBuffs() {}
  // What they add to one stat of such a unit.
  ContainerValueOperate GetPermanentStats(Division, const DatatypeUnit&, ModifyStatsType type, UnitTag /*team*/) const {
    return {0, 0, type};
  }
};
