#include "definitions/stores/ReadItemData.h"

namespace {

using R = ReadItemData;
using SpecialItem = ReadItemData::SpecialItem;

constexpr SpecialItem kSpecialItems[] = {
    {R::ID_MATERIAL_S, ItemType::Material, CostType::None, ItemShortcut::ShardS, ItemTier::S},
    {R::ID_MATERIAL_A, ItemType::Material, CostType::None, ItemShortcut::ShardA, ItemTier::A},
    {R::ID_MATERIAL_B, ItemType::Material, CostType::None, ItemShortcut::ShardB, ItemTier::B},
    {R::ID_MATERIAL_C, ItemType::Material, CostType::None, ItemShortcut::ShardC, ItemTier::C},
    {R::ID_MATERIAL_D, ItemType::Material, CostType::None, ItemShortcut::ShardD, ItemTier::D},
    {R::ID_LOOTBOX_S, ItemType::Consumable, CostType::None, ItemShortcut::ChestS, ItemTier::S},
    {R::ID_LOOTBOX_A, ItemType::Consumable, CostType::None, ItemShortcut::ChestA, ItemTier::A},
    {R::ID_LOOTBOX_B, ItemType::Consumable, CostType::None, ItemShortcut::ChestB, ItemTier::B},
    {R::ID_LOOTBOX_C, ItemType::Consumable, CostType::None, ItemShortcut::ChestC, ItemTier::C},
    {R::ID_LOOTBOX_D, ItemType::Consumable, CostType::None, ItemShortcut::ChestD, ItemTier::D},
    {R::ID_CHEST_MARKET, ItemType::Equipment, CostType::None, ItemShortcut::Custom},
    {R::ID_COIN, ItemType::Currency, CostType::Coin, ItemShortcut::CoinValue},
    {R::ID_COIN_WAVE, ItemType::Currency, CostType::Coin, ItemShortcut::CoinWave},
    {R::ID_CRYSTAL, ItemType::Currency, CostType::Crystal, ItemShortcut::Crystal},
    {R::ID_SKILLPOINT, ItemType::Equipment, CostType::SkillPoint, ItemShortcut::Custom},
    {R::ID_EXP, ItemType::Currency, CostType::Exp, ItemShortcut::Exp},
    {R::ID_MiNER_TICKET, ItemType::Currency, CostType::MinerTicket, ItemShortcut::MinerTicket},
    {R::ID_AUTO_BATTLE, ItemType::Currency, CostType::AutoBattle, ItemShortcut::AutoBattle},
    {R::ID_BATTLE_SPEED, ItemType::Currency, CostType::None, ItemShortcut::BattleSpeed},
};
constexpr SpecialItem kOrdinaryItem{"", ItemType::Equipment, CostType::None, ItemShortcut::Custom};

const SpecialItem& FirstRow(auto condition) {
  const auto found = std::ranges::find_if(kSpecialItems, condition);
  return found == std::end(kSpecialItems) ? kOrdinaryItem : *found;
}

const SpecialItem& RowOf(std::string_view id) {
  return FirstRow([&](const SpecialItem& item) { return item.id == id; });
}

std::string_view IdOfTier(ItemType type, ItemTier tier) {
  return FirstRow([&](const SpecialItem& item) { return item.type == type && item.tier == tier; }).id;
}

}  // namespace

std::span<const SpecialItem> ReadItemData::SpecialItems() { return kSpecialItems; }

std::optional<DataTypeItem> ReadItemData::GetDataItem(std::string_view id) const {
  const ItemScriptable* item = Find(id);
  return item ? std::optional(item->GetDataTypeItem()) : std::nullopt;
}

std::optional<DataTypeItem> ReadItemData::GetShard(ItemTier itemTier) const { return GetDataItem(IdOfTier(ItemType::Material, itemTier)); }

std::optional<DataTypeItem> ReadItemData::GetLootBox(ItemTier itemTier) const {
  return GetDataItem(IdOfTier(ItemType::Consumable, itemTier));
}

std::optional<ItemContainer> ReadItemData::GetContainerCurrency(CostType costType, int amount) const {
  const ItemScriptable* item = Find(GetIDCostType(costType).value_or(""));
  if (!item) return std::nullopt;
  return ItemContainer{.itemID = item->itemID, .itemName = item->itemName, .amount = amount, .itemType = ItemType::Currency};
}

Sprite ReadItemData::GetSprite(std::string_view id) const {
  const ItemScriptable* item = Find(id);
  return item ? item->sprite : Sprite();
}

const ConsumeScriptable* ReadItemData::GetDataConsumeLootBox(std::string_view id) const {
  return GetItemType(id) == ItemType::Consumable ? dynamic_cast<const ConsumeScriptable*>(Find(id)) : nullptr;
}

const ConsumeScriptable* ReadItemData::GetConsumeLootBox(ItemTier itemTier) const {
  return GetDataConsumeLootBox(IdOfTier(ItemType::Consumable, itemTier));
}

std::optional<CostType> ReadItemData::IsCurrency(std::string_view id) {
  const CostType currency = RowOf(id).currency;
  return currency == CostType::None ? std::nullopt : std::optional(currency);
}

std::optional<std::string_view> ReadItemData::GetIDCostType(CostType costType) {
  if (costType == CostType::None || costType == CostType::AutoBattle) return std::nullopt;
  const std::string_view id = FirstRow([&](const SpecialItem& item) { return item.currency == costType; }).id;
  return id.empty() ? std::nullopt : std::optional(id);
}

std::string_view ReadItemData::GetIdItemByEnumShortcut(ItemShortcut itemShortcut) {
  if (itemShortcut == ItemShortcut::Custom) return {};
  return FirstRow([&](const SpecialItem& item) { return item.shortcut == itemShortcut; }).id;
}

ItemShortcut ReadItemData::GetEnumShortcutByIdItem(std::string_view id) { return RowOf(id).shortcut; }

ItemType ReadItemData::GetItemType(std::string_view id) { return RowOf(id).type; }
