#pragma once

#include "definitions/buildings/DataBuilding.h"
#include "definitions/items/ItemScriptable.h"

enum class Goods { Nothing, Coins, MinerTickets, AutoBattle, Chest };

// A product of the market.
class MarketData : public Asset {
 public:
  static constexpr auto kFolder = "_DataScriptable/Market";

  // What a buyer gets; nothing for an item that the market cannot hand over.
  Goods GetGoods() const;

  bool isDisable = false;
  Cost price;
  const ItemScriptable* itemProduct = nullptr;
  // Tickets, or minutes of auto battle. Coins follow from the price, and a chest comes alone.
  int productAmount = 0;
  // Without one, the item's.
  Sprite icon;

  FIELDS(isDisable, price, itemProduct, productAmount, icon);
};

struct OverridePriceNormalItem {
  const ItemScriptable* item = nullptr;
  Cost price;

  FIELDS(item, price);
};

// The price is mult x the tier's number x startPrice.
struct OverridePriceEquipment {
  EquipmentType equipmentType = EquipmentType::None;
  ItemTier itemTier = ItemTier::None;
  float mult = 1;
  int startPrice = 0;
  CostType priceType = CostType::Coin;

  FIELDS(equipmentType, itemTier, mult, startPrice, priceType);
};

class DataBlackMarket : public DataBuilding {
 public:
  // Minutes from one stock to the next.
  float timeNextMin = 5;
  // So many pieces of equipment, and as many other items.
  int maxSellItem = 3;
  // The first row that fits an offer then replaces its own price.
  bool isOverridePrice = false;
  std::vector<OverridePriceNormalItem> itemsPrice;
  std::vector<OverridePriceEquipment> equipmentsPrice;

  void OnLoaded() override;

  FIELDS_AFTER(DataBuilding, timeNextMin, maxSellItem, isOverridePrice, itemsPrice, equipmentsPrice);
};
