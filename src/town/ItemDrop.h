#pragma once

#include "definitions/types/Enums.h"
#include "engine/core/Component.h"

// What beaten enemies leave behind. There are no items yet, so no scene has one.
class ItemDrop : public Component {
 public:
  static inline Ref<ItemDrop> Instance;

  bool CheckCanDrop(UnitGenre /*genre*/) const { return false; }
  void GetItemDrop() {}
};
