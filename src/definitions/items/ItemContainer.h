#pragma once

#include <string>

#include "definitions/types/Enums.h"
#include "engine/draw/Sprite.h"

// What a reward slot shows.
struct IconItem {
  std::string itemID;
  Sprite sprite;
  int itemAmount = 0;
};

// One entry of the inventory, and the form in which every granted item travels. The id of an equipment is its seed as decimal text.
// `{.itemID = "i001", .amount = 5}` is enough for a grant.
struct ItemContainer {
  std::string itemID{};
  std::string itemName{};
  int amount = 0;
  int currentEnhance = 0;
  ::ItemTier ItemTier = ::ItemTier::None;
  std::string EquippedBy{};  // The id of the unit that wears it.
  ItemType itemType = ItemType::Equipment;

  const std::string& uniqueID() const { return itemID; }
  const std::string& nameObject() const { return itemName; }
  IconItem ItemContainerToIcon() const;

  bool operator==(const ItemContainer&) const = default;
};
