#include "devtools/headless/Armourer.h"

#include "collections/heroes/HeroCollectorControl.h"
#include "collections/leaders/LeaderCollectorControl.h"
#include "collections/rows/UIUnitSlot.h"
#include "definitions/stores/ReadItemData.h"
#include "definitions/units/DataUnitTier.h"
#include "player/wallet/CurrencyStorages.h"
#include "town/buildings/BuildingCollectControl.h"
#include "town/chests/ConsumeItemSystem.h"
#include "town/equipment/EquipmentDisintegrate.h"
#include "town/equipment/EquipmentManager.h"
#include "town/equipment/FixedStatsEquipment.h"
#include "town/forge/CraftItemBase.h"
#include "town/forge/DataCraftList.h"
#include "town/items/InventoryItemSystem.h"
#include "town/markets/BlackMarketPanelControl.h"

namespace {

InventoryItemSystem& Bag() { return *InventoryItemSystem::Instance; }

bool Has(const ItemContainer& shards) { return Bag().IsMaterialsEnough(shards.itemID, shards.amount); }

// Those that somebody wears or those that nobody does, the best first.
std::vector<DataTypeEquipment> Pieces(bool areWorn) {
  std::vector<DataTypeEquipment> pieces;
  for (const ItemContainer& entry : Bag().Items())
    if (entry.itemType == ItemType::Equipment && entry.EquippedBy.empty() != areWorn)
      pieces.push_back(Bag().GetEquipment(entry.itemID).value());
  std::ranges::stable_sort(pieces, std::greater(), &DataTypeEquipment::itemTier);
  return pieces;
}

void OpenChests() {
  for (const ItemContainer& entry : std::vector(Bag().Items())) {
    if (entry.itemType != ItemType::Consumable) continue;
    const DataTypeItem chest = ReadItemData::Instance().GetDataItem(entry.itemID).value();
    for (int opened = 0; opened < entry.amount; ++opened) ConsumeItemSystem::ConsumeItem(chest);
  }
}

// Somebody on the castle who can wear it, and has nothing as good.
const DataUnitTier* WearerFor(const DataTypeEquipment& piece) {
  for (const TierUnitCollector* row : std::array<TierUnitCollector*, 2>{HeroCollectorControl::Instance, LeaderCollectorControl::Instance}) {
    for (const UIUnitSlot* slot : row->slots) {
      if (!slot->IsUse() || !EquipmentUtility::Fits(*slot->data, piece)) continue;
      const auto worn = EquipmentUtility::LoadEquipment(piece.equipmentType, slot->data->unitID, slot->data->GetUnitType());
      if (!worn || worn->itemTier < piece.itemTier) return slot->data;
    }
  }
  return nullptr;
}

void OfferRecipes(Offers& offers) {
  if (!BuildingCollectControl::Instance->Find("Dwarf Forge")->IsActive()) return;
  static const EquipmentCraft craft;
  static const MaterialUpgrade upgrade;
  for (const DataCraft& card : kDataCraftList) {
    const CraftItemBase& recipe = card.craftType == CraftType::Craft ? static_cast<const CraftItemBase&>(craft) : upgrade;
    const ItemTier tier = card.outputItemTier;
    if (Has(recipe.Cost1CraftItem(tier)))
      offers.whims.push_back({card.GetNameItem(), recipe.Cost0CraftItem(tier), [&recipe, tier] { return recipe.CraftItem(tier); }});
  }
}

void OfferContraband(Offers& offers) {
  auto& stock = dynamic_cast<BlackMarketPanelControl&>(*BuildingCollectControl::Instance->Find("Black Market")).stock;
  if (!stock) return;
  stock->RenewWhenDue();
  for (const DataTypeEquipment& piece : stock->Equipments)
    offers.whims.push_back({"black market piece", piece.price, [&stock, piece] { return stock->PurchaseEquipment(piece); }});
  for (const DataTypeItem& item : stock->Items)
    offers.whims.push_back({"black market item", item.price, [&stock, item] { return stock->PurchaseItem(item); }});
}

}  // namespace

void Armourer::SortOutTheBag() {
  constexpr int kShardsInReserve = 100;
  OpenChests();
  for (const DataTypeEquipment& piece : Pieces(false)) {
    if (const DataUnitTier* wearer = WearerFor(piece)) {
      EquipmentManager::Equip(piece, *wearer);
    } else if (Has(ReadItemData::Instance().GetShard(piece.itemTier).value().ToItemContainer(kShardsInReserve))) {
      EquipmentDisintegrate::ItemSell(piece);
    } else {
      EquipmentDisintegrate::Disintegrate(piece);
    }
  }
}

void Armourer::Look(Offers& offers) {
  OfferEnhancements(offers);
  OfferRecipes(offers);
  OfferContraband(offers);
}

void Armourer::OfferEnhancements(Offers& offers) {
  using namespace ExtensionEquipmentEnhancement;
  // It helps one fighter, and only until a better piece drops; what the town sells helps them all.
  constexpr int kReluctance = 4;
  for (const DataTypeEquipment& piece : Pieces(true)) {
    const int next = piece.currentEnhance + 1;
    if (next > FixedStatsEquipment::GetMaxEnhance(piece.itemTier)) continue;
    if (const std::optional<ItemContainer> shards = GetCostMaterialEnhance(piece.itemTier, next); shards && !Has(*shards)) continue;
    const auto enhance = [this, piece = piece]() mutable {
      // A try that fails is paid for too.
      const int64_t coins = CurrencyStorages::Instance->Coin();
      smith_.Enhance(piece);
      return CurrencyStorages::Instance->Coin() < coins;
    };
    offers.upgrades.push_back({"enhancement", GetCostCurrencyEnhance(piece.itemTier, next), enhance, kReluctance});
  }
}
