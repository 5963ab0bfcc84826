#include "town/items/ItemDrop.h"

#include "definitions/random/RandomSystemSeed.h"
#include "town/equipment/EquipmentGenerate.h"
#include "town/items/FallingLoot.h"
#include "town/items/InventoryItemSystem.h"
#include "town/items/ItemGenerate.h"

namespace {

int DrawShardAmount(ItemTier tier) { return RandomSystemSeed::RandomRange(SeedType::ItemDrop, 1, 100 / static_cast<int>(tier) * 4); }

}  // namespace

void ItemDrop::OnKilled(UnitGenre genre, Vec2 place) {
  if (!CheckCanDrop(genre)) return;
  const std::optional<ItemContainer> drop = GetItemDrop();
  if (drop && fallingLoot) fallingLoot->Drop(*drop, place);
}

bool ItemDrop::CheckCanDrop(UnitGenre genre) const {
  switch (genre) {
    case UnitGenre::Boss:
      return isDropOnBossMons && IsDrop(60);
    case UnitGenre::Elite:
      return isDropOnEliteMons && IsDrop(40);
    case UnitGenre::Normal:
      return isDropOnNormalMons && IsDrop(20);
    default:
      return false;
  }
}

bool ItemDrop::IsDrop(int chance) const { return isSureToDrop || chance >= RandomSystemSeed::RandomRange(SeedType::ItemDrop, 0, 100); }

std::optional<ItemContainer> ItemDrop::GetItemDrop() {
  const ItemType type = ItemGenerate::GetItemType();
  const ItemTier tier = ItemGenerate::GetRNGTier(ItemTier::D, ItemTier::S);
  if (type == ItemType::Equipment) {
    const DataTypeEquipment piece = EquipmentGenerate::GetRNGEquipment(tier, tier);
    InventoryItemSystem::Instance->AddEquipment(piece);
    return piece.ToEntry();
  }
  const std::optional<DataTypeItem> item = ItemGenerate::RNGItem(tier, type);
  if (!item) return std::nullopt;
  const ItemContainer drop = item->ToItemContainer(type == ItemType::Material ? DrawShardAmount(tier) : 1);
  InventoryItemSystem::Instance->AddItem(drop);
  return drop;
}
