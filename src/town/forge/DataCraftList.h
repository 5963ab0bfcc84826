#pragma once

#include <string>

#include "definitions/types/Enums.h"

// Craft makes a piece of equipment, Upgrade a shard.
ENUM(CraftType, Craft, Upgrade);

struct DataCraft {
  CraftType craftType = CraftType::Craft;
  ItemTier outputItemTier = ItemTier::S;

  std::string GetNameItem() const { return (craftType == CraftType::Craft ? "Equipment - " : "Shard - ") + EnumName(outputItemTier); }
  bool operator==(const DataCraft&) const = default;
};

// The two kinds of recipe, as the player is told about them.
struct CraftShelf {
  CraftType craftType;
  const char *icon, *name, *detail;
};
inline constexpr CraftShelf kCraftShelves[] = {
    {CraftType::Craft, "items/unknown", "Equipment", "A weapon or an accessory of the tier you choose. Luck picks which."},
    {CraftType::Upgrade, "items/i005", "Shards", "Many shards melt into one of the next tier."}};

// What the forge offers, in the order of its cards.
inline constexpr DataCraft kDataCraftList[] = {
    {CraftType::Craft, ItemTier::S},   {CraftType::Craft, ItemTier::A},   {CraftType::Craft, ItemTier::B},
    {CraftType::Craft, ItemTier::C},   {CraftType::Craft, ItemTier::D},   {CraftType::Upgrade, ItemTier::S},
    {CraftType::Upgrade, ItemTier::A}, {CraftType::Upgrade, ItemTier::B}, {CraftType::Upgrade, ItemTier::C}};
