#pragma once

#include <string>

#include "definitions/items/DataTypeEquipment.h"
#include "engine/math/Color.h"

// On cream, for what the player has too little of.
inline constexpr Color kLacking = Color::Hex(0xC8384E);

// How an entry of any kind is shown: a piece by its own picture and tier, anything else by its definition's.
struct ItemLooks {
  std::string name;
  ItemTier tier = ItemTier::D;
  Sprite icon;

  static ItemLooks Of(const DataTypeEquipment& equipment) { return {equipment.itemName, equipment.itemTier, equipment.Icon()}; }
  static ItemLooks Of(const DataTypeItem& item);
  static ItemLooks Of(const ItemContainer& entry);

  // The same picture, drawn for sizes from 150 up.
  Sprite LargeIcon() const;
};
