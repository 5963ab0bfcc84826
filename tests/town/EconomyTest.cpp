#include "definitions/buildings/MarketData.h"
#include "definitions/stores/ReadItemData.h"
#include "town/TownTest.h"
#include "town/chests/ConsumeItemSystem.h"
#include "town/equipment/EquipmentGenerate.h"
#include "town/equipment/ItemGenerateData.h"
#include "town/items/InventoryItemSystem.h"
#include "town/items/ItemMechanic.h"
#include "town/markets/BlackMarketPanelControl.h"
#include "town/markets/ExchangeMethod.h"
#include "town/markets/MarketControl.h"

namespace {

constexpr ItemTier kTiers[] = {ItemTier::D, ItemTier::C, ItemTier::B, ItemTier::A, ItemTier::S};

DataTypeEquipment PieceOf(ItemTier tier) { return EquipmentGenerate::GetEquipmentByTier(1, 0, tier); }

// The most coins that a player can make of a thing at the present wave, by any chain of selling, forging, melting, breaking and opening.
// A crystal counts as what the counter asks for one.
class Appraiser {
 public:
  Appraiser() {
    for (const ItemScriptable* item : ReadItemData::Instance().ArrayData()) items_[item->itemID] = Of(item->price);
    items_["iCOIN"] = 1;
    items_["iCRYSTAL"] = crystal_;
    for (const ItemTier tier : kTiers) pieces_[tier] = Of(ItemGenerateData::Instance().SalePrice(PieceOf(tier)));
    // Each round follows the chains one step further. Where one feeds itself, the figures grow with every round.
    for (int round = 0; round < 30; ++round)
      for (const ItemTier tier : kTiers) FollowTheForge(tier);
    for (const ItemScriptable* item : ReadItemData::Instance().ArrayData())
      if (item->itemType == ItemType::Consumable) Raise(items_[item->itemID], AverageLoot(item->GetDataTypeItem()));
  }

  double Of(const Cost& price) const { return price.cost * (price.costType == CostType::Crystal ? crystal_ : 1); }
  double Of(ItemTier piece) const { return pieces_.at(piece); }
  double Of(const std::string& itemID) const { return items_.at(itemID); }

 private:
  static void Raise(double& worth, double other) { worth = std::max(worth, other); }

  void FollowTheForge(ItemTier tier) {
    const std::string shard = ReadItemData::Instance().GetShard(tier)->itemID;
    const auto [fewest, most] = ItemGenerateData::Instance().GetDisintegrateRange(tier);
    Raise(pieces_[tier], Of(shard) * (fewest + 1 + most) / 2);
    Follow(ItemMechanic::Instance->Craft, tier, Of(tier));
    Follow(ItemMechanic::Instance->materialUpgrade, tier, Of(shard));
  }

  void Follow(const CraftItemBase& recipe, ItemTier tier, double product) {
    const ItemContainer shards = recipe.Cost1CraftItem(tier);
    if (shards.amount > 0) Raise(items_[shards.itemID], (product - Of(recipe.Cost0CraftItem(tier))) / shards.amount);
  }

  double AverageLoot(const DataTypeItem& chest) const {
    constexpr int kOpened = 1500;
    InventoryItemSystem& bag = *InventoryItemSystem::Instance;
    bag.AddItem(chest.ToItemContainer(kOpened));
    double sum = 0;
    for (int count = 0; count < kOpened; ++count) {
      const ItemContainer loot = ConsumeItemSystem::ConsumeItem(chest).value();
      sum += EquipmentGenerate::SeedOf(loot.itemID) ? Of(loot.ItemTier) : Of(loot.itemID) * loot.amount;
      if (bag.SearchItemByContainer(loot)) bag.RemoveItem(loot, false, false);
    }
    return sum / kOpened;
  }

  double crystal_ = static_cast<double>(MarketControl::CrystalPrice());
  std::map<std::string, double> items_;
  std::map<ItemTier, double> pieces_;
};

struct Deal {
  std::string name;
  Cost price;
  double worth;
};

// Whatever takes nothing but money. Recipes that take shards are in the worth of those shards.
std::vector<Deal> AllDeals(const Appraiser& worth, const MarketRandomItem& wagon) {
  std::vector<Deal> deals{{"counter", {CostType::Crystal, 1}, static_cast<double>(MarketControl::CrystalWorth())},
                          {"forge", ItemMechanic::Instance->Craft.Cost0CraftItem(ItemTier::D), worth.Of(ItemTier::D)}};
  for (const MarketData* product : MarketControl::Products()) {
    const auto coins = static_cast<double>(ExchangeMethod::CoinExchange(*product));
    deals.push_back({"market: " + ExchangeMethod::Detail(*product), product->price,
                     ExchangeMethod::PaysCoins(*product) ? coins : worth.Of(product->itemProduct->itemID)});
  }
  for (const ItemTier tier : kTiers) deals.push_back({"wagon: piece " + EnumName(tier), wagon.PriceOf(PieceOf(tier)), worth.Of(tier)});
  for (const ItemScriptable* item : ReadItemData::Instance().ArrayData()) {
    if (item->itemType == ItemType::Material || item->itemType == ItemType::Consumable)
      deals.push_back({"wagon: " + item->itemName, wagon.PriceOf(item->GetDataTypeItem()), worth.Of(item->itemID)});
  }
  return deals;
}

using EconomyTest = TownTest;

TEST_F(EconomyTest, NothingOnSaleCanBeTurnedIntoMoreThanItCosts) {
  for (const int wave : {1, 6, 60, 600}) {
    FB_SaveData document = Document();
    document.Wave = wave;
    LoadDocument(document);
    const MarketRandomItem wagon(dynamic_cast<const DataBlackMarket&>(*Building("Black Market").data));
    const Appraiser worth;
    for (const Deal& deal : AllDeals(worth, wagon)) EXPECT_LE(deal.worth, worth.Of(deal.price)) << deal.name << " at wave " << wave;
  }
}

}  // namespace
