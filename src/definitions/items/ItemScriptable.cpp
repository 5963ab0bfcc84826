#include "definitions/items/ItemScriptable.h"

#include "app/helpers/Extension.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "definitions/items/ItemPack.h"
#include "definitions/random/RandomSystemSeed.h"
#include "definitions/stores/ReadItemData.h"

namespace {

int DrawAmount(const auto& row) { return RandomSystemSeed::RandomRange(SeedType::ItemDrop, row.minAmount, row.maxAmount); }

}  // namespace

ItemType LootBoxRate::GetRandomType() const {
  const MainChance* row = Extension::WeightSelect(main);
  return row ? row->type : ItemType::Consumable;
}

ItemTier LootBoxRate::GetEquipmentTier() const {
  const TierChance* row = Extension::WeightSelect(_equipmentTierChance);
  return row ? row->tier : ItemTier::D;
}

std::optional<ItemContainer> LootBoxRate::GetRandomMaterials() const {
  const RangeAmountChance* row = Extension::WeightSelect(_materialChance);
  const std::optional<DataTypeItem> shard = row ? ReadItemData::Instance().GetShard(row->tier) : std::nullopt;
  if (!shard) return std::nullopt;
  return shard->ToItemContainer(std::max(DrawAmount(*row), 1));
}

std::optional<ItemContainer> LootBoxRate::GetRandomCurrency() const {
  const CurrencyChance* row = Extension::WeightSelect(_currencyChance);
  if (!row) return std::nullopt;
  int amount = DrawAmount(*row);
  if (row->currency == CostType::Coin) amount = FormulaCurrency::GetPoolCoinInWave(std::max(amount + ItemPack::SavedWave(), 1));
  return ReadItemData::Instance().GetContainerCurrency(row->currency, std::max(amount, 1));
}

std::pair<ItemTier, ItemTier> ConsumeScriptable::Tiers() const {
  if (!isUseManualRate) return {ShiftTier(itemTier, -1), ShiftTier(itemTier, 1)};
  std::pair tiers{ItemTier::S, ItemTier::D};
  const auto reach = [&](const LootBoxRate::TierChance& row) {
    if (row.chance > 0) tiers = {std::min(tiers.first, row.tier), std::max(tiers.second, row.tier)};
  };
  std::ranges::for_each(lootBoxRate._equipmentTierChance, reach);
  std::ranges::for_each(lootBoxRate._materialChance, reach);
  return tiers;
}
