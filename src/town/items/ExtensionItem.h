#pragma once

#include <optional>
#include <span>

#include "definitions/items/ItemPack.h"

struct FB_Item;

// Grants and grades reward lines. Granting changes the document in memory; ask SaveDataManager for the save.
namespace ExtensionItem {

void AddItemByItemPack(const ItemPack& pack);
// Units first, then the items in the order of their lines.
void AddItemsByItemPacks(std::span<const ItemPack> packs, bool isDebug = false);

// How precious a reward looks: units S, currencies by their grade, all else D.
ItemTier GetItemPackTier(const ItemPack& pack);
ItemTier GetItemGrade(CostType costType);
Sprite GetItemPackSlotTier(ItemTier tier);

// To and from the lines of the boards' and guilds' reward documents, which hold no units.
std::optional<FB_Item> ItemPackToItemFB(const ItemPack& pack);
ItemPack ItemFBITotemPack(const FB_Item& item);

}  // namespace ExtensionItem
