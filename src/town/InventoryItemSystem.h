#pragma once

#include <string_view>

#include "definitions/types/ContainerValueOperate.h"
#include "engine/core/Component.h"

// The player's items. There are none yet, so no scene has one.
class InventoryItemSystem : public Component {
 public:
  static inline Ref<InventoryItemSystem> Instance;

  // What the items that a unit wears add to one stat.
  ContainerValueOperate GetItemStats(std::string_view /*unitID*/, UnitType /*unitType*/, ModifyStatsType type) const {
    return {0, 0, type};
  }
};
