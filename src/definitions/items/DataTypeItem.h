#pragma once

#include <algorithm>
#include <string>

#include "definitions/items/ItemContainer.h"
#include "definitions/types/Cost.h"

// What an item is, whoever owns it and however many.
struct DataTypeItem {
  std::string itemID;
  std::string itemName;
  ItemType itemType = ItemType::Equipment;
  ItemTier itemTier = ItemTier::None;
  Cost price;
  float posStat = 0;

  const std::string& uniqueID() const { return itemID; }
  const std::string& nameObject() const { return itemName; }
  ItemContainer ToItemContainer(int amount) const {
    return {.itemID = itemID, .itemName = itemName, .amount = amount, .ItemTier = itemTier, .itemType = itemType};
  }

  bool operator==(const DataTypeItem&) const = default;
};

// The tier so many steps up or down, within D to S.
constexpr ItemTier ShiftTier(ItemTier tier, int steps) {
  return static_cast<ItemTier>(std::clamp(static_cast<int>(tier) + steps, static_cast<int>(ItemTier::D), static_cast<int>(ItemTier::S)));
}
