#pragma once

#include "engine/core/Component.h"
#include "town/equipment/EquipmentEnhancement.h"
#include "town/forge/CraftItemBase.h"

// Where the screens find what can be done with items.
class ItemMechanic : public Component {
 public:
  static inline Ref<ItemMechanic> Instance;

  EquipmentEnhancement Enhancement;
  EquipmentCraft Craft;
  MaterialUpgrade materialUpgrade;

  void OnCreate() override { Instance = this; }
};
