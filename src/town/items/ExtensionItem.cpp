#include "town/items/ExtensionItem.h"

#include <ranges>
#include <vector>

#include "definitions/stores/ReadDataIconSprite.h"
#include "definitions/stores/ReadItemData.h"
#include "player/units/PlayerContainer.h"
#include "town/items/InventoryItemSystem.h"

namespace ExtensionItem {

void AddItemByItemPack(const ItemPack& pack) { AddItemsByItemPacks({&pack, 1}); }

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

ItemTier GetItemPackTier(const ItemPack& pack) {
  return pack.IsUnit() ? ItemTier::S : GetItemGrade(ReadItemData::IsCurrency(pack.IdItem()).value_or(CostType::None));
}

ItemTier GetItemGrade(CostType costType) {
  switch (costType) {
    case CostType::SkillPoint:
      return ItemTier::S;
    case CostType::Crystal:
    case CostType::BlackCrystal:
    case CostType::MinerTicket:
    case CostType::AutoBattle:
      return ItemTier::A;
    default:
      return ItemTier::D;
  }
}

Sprite GetItemPackSlotTier(ItemTier tier) {
  const DataIconSprite* frame = ReadDataIconSprite::Instance().GetSlotTierItem(tier);
  return frame ? frame->GetSprite() : Sprite();
}

std::optional<FB_Item> ItemPackToItemFB(const ItemPack& pack) {
  if (pack.IsUnit()) return std::nullopt;
  const ItemContainer item = pack.GetItem();
  // Its amount is coins by now; under the wave's id it would be read back as the number of a wave.
  const bool isWave = pack.itemShortcut == ItemShortcut::CoinWave;
  return FB_Item{isWave ? std::string(ReadItemData::ID_COIN) : item.itemID, item.amount};
}

ItemPack ItemFBITotemPack(const FB_Item& item) {
  const ItemShortcut shortcut = ReadItemData::GetEnumShortcutByIdItem(item.itemId);
  return {shortcut, shortcut == ItemShortcut::Custom ? item.itemId : "", item.itemAmount};
}

}  // namespace ExtensionItem
