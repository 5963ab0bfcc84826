#pragma once

#include <optional>

#include "collections/rows/UnitCollectorBase.h"

// The index of a row's n-th place of that kind, if there is one and it is open.
inline std::optional<int> OpenPlace(const UnitCollectorBase& row, SlotType slotType, int n) {
  for (const UISlotbuttonUnitBase* button : row.castleSlotButtons) {
    if (button->slotType == slotType && n-- == 0 && button->IsUnlocked()) return button->buttonIndex;
  }
  return std::nullopt;
}
