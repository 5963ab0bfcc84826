#include "town/items/ExtensionItem.h"

#include <ranges>
#include <vector>

#include "definitions/stores/ReadDataIconSprite.h"
#include "definitions/stores/ReadItemData.h"
#include "player/units/PlayerContainer.h"
#include "town/items/InventoryItemSystem.h"

namespace ExtensionItem {

void AddItemsByItemPacks(std::span<const ItemPack> packs, bool isDebug) {
  std::vector<ItemContainer> units, items;
  for (const ItemPack& pack : packs | std::views::reverse) {
    if (pack.itemShortcut == ItemShortcut::None) continue;
    const ItemContainer& entry = (pack.IsUnit() ? units : items).emplace_back(pack.GetItem());
    if (isDebug) Log::Info("AddItemsByItemPacks {} - {}", entry.itemID, entry.amount);
  }
  PlayerContainer::Instance->AddUnitByPackItem(units);
  if (!items.empty()) InventoryItemSystem::Instance->AddItems(items);
}

Sprite GetItemPackSlotTier(ItemTier tier) {
  const DataIconSprite* frame = ReadDataIconSprite::Instance().GetSlotTierItem(tier);
  return frame ? frame->GetSprite() : Sprite();
}

ItemPack ItemFBITotemPack(const FB_Item& item) {
  const ItemShortcut shortcut = ReadItemData::GetEnumShortcutByIdItem(item.itemId);
  return {shortcut, shortcut == ItemShortcut::Custom ? item.itemId : "", item.itemAmount};
}

// With the amount of the line: the coins of a wave are counted when they are paid.
std::optional<FB_Item> ItemPackToItemFB(const ItemPack& pack) {
  return pack.IsUnit() ? std::nullopt : std::optional(FB_Item{pack.IdItem(), pack.amount});
}

}  // namespace ExtensionItem
