#pragma once

#include <string>
#include <vector>

#include "definitions/types/Cost.h"
#include "definitions/types/Identity.h"
#include "engine/data/Assets.h"
#include "engine/draw/Sprite.h"

// An item as the inventory and the rewards pass it around.
struct DataTypeItem {
  std::string itemID;
  std::string itemName;
  ItemType itemType = ItemType::Equipment;
  ItemTier itemTier = ItemTier::None;
  Cost price;
  float posStat = 0;

  const std::string& uniqueID() const { return itemID; }
  const std::string& nameObject() const { return itemName; }
};

// The definition of a material, a chest or a currency as an item.
class ItemScriptable : public Asset, public IIdentity, public IDataDisable {
 public:
  bool isDisable = false;
  std::string itemID;
  std::string itemName;
  ItemType itemType = ItemType::Equipment;
  ItemTier itemTier = ItemTier::None;
  Cost price;
  Sprite sprite;

  const std::string& uniqueID() const override { return itemID; }
  const std::string& nameObject() const override { return itemName; }
  bool IsDisableData() const override { return isDisable; }
  DataTypeItem GetDataTypeItem() const { return {itemID, itemName, itemType, itemTier, price}; }

  FIELDS(isDisable, itemID, itemName, itemType, itemTier, price, sprite);
};

// What a chest gives: first the kind is drawn, then a row of that kind's table.
struct LootBoxRate {
  struct Chance {
    int chance = 0;
    int Weight() const { return chance; }
  };
  struct MainChance : Chance {
    ItemType type = ItemType::Equipment;
    FIELDS(type, chance);
  };
  struct TierChance : Chance {
    ItemTier tier = ItemTier::D;
    FIELDS(tier, chance);
  };
  struct RangeAmountChance : TierChance {
    int minAmount = 0;
    int maxAmount = 0;
    FIELDS_AFTER(TierChance, minAmount, maxAmount);
  };
  struct CurrencyChance : Chance {
    CostType currency = CostType::Coin;
    int minAmount = 0;
    int maxAmount = 0;
    FIELDS(currency, chance, minAmount, maxAmount);
  };

  std::vector<MainChance> main;
  std::vector<TierChance> _equipmentTierChance;
  std::vector<RangeAmountChance> _materialChance;
  std::vector<CurrencyChance> _currencyChance;

  FIELDS(main, _equipmentTierChance, _materialChance, _currencyChance);
};

// A chest. Without rates of its own it gives things of about its tier.
class ConsumeScriptable : public ItemScriptable {
 public:
  bool isUseManualRate = false;
  LootBoxRate lootBoxRate;

  FIELDS_AFTER(ItemScriptable, isUseManualRate, lootBoxRate);
};
