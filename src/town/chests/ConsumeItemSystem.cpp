#include "town/chests/ConsumeItemSystem.h"

#include "app/helpers/JDebug.h"
#include "definitions/random/RandomSystemSeed.h"
#include "definitions/stores/ReadItemData.h"
#include "town/equipment/EquipmentGenerate.h"
#include "town/items/InventoryItemSystem.h"
#include "town/items/ItemGenerate.h"

namespace ConsumeItemSystem {
namespace {

ItemContainer NewPiece(ItemTier tier) { return EquipmentGenerate::GetRNGEquipment(tier, tier).ToEntry(); }

}  // namespace

std::optional<ItemContainer> OpenLootBox(ItemTier minTier, ItemTier maxTier, std::initializer_list<ItemType> canGet) {
  const ItemTier tier = ItemGenerate::GetRNGTier(minTier, maxTier);
  const ItemType kind = canGet.begin()[RandomSystemSeed::RandomRange(SeedType::ItemDrop, 0, static_cast<int>(canGet.size()))];
  if (kind == ItemType::Equipment) return NewPiece(tier);
  if (kind != ItemType::Material) return std::nullopt;
  const std::optional<DataTypeItem> shard = ItemGenerate::RNGItem(tier, ItemType::Material);
  if (!shard) return std::nullopt;
  const int rank = static_cast<int>(tier);
  return shard->ToItemContainer(RandomSystemSeed::RandomRange(SeedType::ItemDrop, 100 / (rank * 16), 100 / (rank * 8)));
}

std::optional<ItemContainer> OpenLootBox(const LootBoxRate& rate) {
  const ItemType type = rate.GetRandomType();
  JDebug::SetMessage(fmt::format("OpenLootBox - {}", type));
  switch (type) {
    case ItemType::Equipment:
      return NewPiece(rate.GetEquipmentTier());
    case ItemType::Material:
      return rate.GetRandomMaterials();
    case ItemType::Currency:
      return rate.GetRandomCurrency();
    default:
      return std::nullopt;
  }
}

std::optional<ItemContainer> ConsumeItem(const DataTypeItem& box) {
  const ConsumeScriptable* rules = ReadItemData::Instance().GetConsumeLootBox(box.itemTier);
  if (!rules) return std::nullopt;
  const auto [lowest, highest] = rules->Tiers();
  const std::optional<ItemContainer> loot = rules->isUseManualRate ? OpenLootBox(rules->lootBoxRate) : OpenLootBox(lowest, highest);
  InventoryItemSystem& inventory = *InventoryItemSystem::Instance;
  if (!loot || !inventory.RemoveItem(box.ToItemContainer(1), false, false)) return std::nullopt;
  inventory.AddItem(*loot, false, false);
  inventory.SaveAllItem();
  return loot;
}

}  // namespace ConsumeItemSystem
