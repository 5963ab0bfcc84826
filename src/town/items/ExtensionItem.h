#pragma once

#include <optional>
#include <span>

#include "definitions/items/ItemPack.h"

struct FB_Item;

// Grants reward lines. Granting changes the document in memory; ask SaveDataManager for the save.
namespace ExtensionItem {

// Units first, then the items in the order of their lines.
void AddItemsByItemPacks(std::span<const ItemPack> packs, bool isDebug = false);

// The frame of that tier.
Sprite GetItemPackSlotTier(ItemTier tier);

// A line of the boards' and guilds' reward documents, and the way there; none for a unit, which they don't hold.
ItemPack ItemFBITotemPack(const FB_Item& item);
std::optional<FB_Item> ItemPackToItemFB(const ItemPack& pack);

}  // namespace ExtensionItem
