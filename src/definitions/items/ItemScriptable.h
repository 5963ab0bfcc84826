#pragma once

#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "definitions/items/DataTypeItem.h"
#include "definitions/types/Identity.h"
#include "engine/data/Assets.h"
#include "engine/draw/Sprite.h"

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

  // An empty table gives nothing: for the kind that is Consumable, for the tier D.
  ItemType GetRandomType() const;
  ItemTier GetEquipmentTier() const;
  std::optional<ItemContainer> GetRandomMaterials() const;
  // A coin row's amounts are waves ahead of the player's, whose coins it pays.
  std::optional<ItemContainer> GetRandomCurrency() const;

  FIELDS(main, _equipmentTierChance, _materialChance, _currencyChance);
};

// A chest. Without rates of its own it gives things of about its tier.
class ConsumeScriptable : public ItemScriptable {
 public:
  bool isUseManualRate = false;
  LootBoxRate lootBoxRate;

  // The lowest and the highest tier that come out of it.
  std::pair<ItemTier, ItemTier> Tiers() const;

  FIELDS_AFTER(ItemScriptable, isUseManualRate, lootBoxRate);
};
