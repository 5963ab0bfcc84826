#pragma once

#include "definitions/items/DataTypeItem.h"

// A recipe of the forge, for any tier of its product.
class CraftItemBase {
 public:
  virtual ~CraftItemBase() = default;

  // Pays the whole price and makes the product, or tells the player what is missing.
  bool CraftItem(ItemTier tier) const;

  virtual Cost Cost0CraftItem(ItemTier tier) const = 0;
  // The shards; their amount is 0 when it takes none.
  virtual ItemContainer Cost1CraftItem(ItemTier tier) const = 0;

 private:
  bool IsCostChecker(ItemTier tier) const;
  virtual void ExecuteCraft(ItemTier tier) const = 0;
};

// A new piece, from shards of its own tier.
class EquipmentCraft : public CraftItemBase {
 public:
  Cost Cost0CraftItem(ItemTier tier) const override;
  ItemContainer Cost1CraftItem(ItemTier tier) const override;

 private:
  void ExecuteCraft(ItemTier tier) const override;
};

// One shard, from shards of the tier below.
class MaterialUpgrade : public CraftItemBase {
 public:
  Cost Cost0CraftItem(ItemTier tier) const override;
  ItemContainer Cost1CraftItem(ItemTier tier) const override;

 private:
  void ExecuteCraft(ItemTier tier) const override;
};
