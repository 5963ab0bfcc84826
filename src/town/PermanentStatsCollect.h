#pragma once

#include "engine/core/Component.h"

// The lasting buffs of buildings and banners. There are none yet, so no scene has one.
class PermanentStatsCollect : public Component {
 public:
  static inline Ref<PermanentStatsCollect> Instance;

  // Puts back the boosts on coins, experience and the crystal cap, which the end of a battle takes away.
  void ExecuteSystemBuffs() {}
};
