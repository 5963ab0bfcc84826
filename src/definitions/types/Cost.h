#pragma once

#include "definitions/types/Enums.h"
#include "engine/data/Fields.h"

struct Cost;

// A price as a designer writes it. Unless it is marked as rounded, it stands for ten times its amount.
struct UnitCost {
  CostType costType = CostType::Coin;
  int cost = 500;
  bool isRounded = false;

  Cost GetCost() const;
  bool operator==(const UnitCost&) const = default;

  FIELDS(costType, cost, isRounded);
};

// A price as the wallet takes it.
struct Cost {
  CostType costType = CostType::None;
  int cost = 0;
  bool isRounded = false;

  Cost() = default;
  Cost(CostType costType, int cost) : Cost(costType, cost, /*isRounded=*/true) {}
  // For prices out of data: an amount that is not marked as rounded stands for ten times as much.
  Cost(CostType costType, int cost, bool isRounded);
  explicit Cost(const UnitCost& price) : Cost(price.costType, price.cost, price.isRounded) {}

  bool IsRounded() const { return isRounded; }

  // Pays this price, or tells the player what is missing.
  bool IsPayCost() const;

  void RoundCost();

  bool operator==(const Cost&) const = default;

  FIELDS(costType, cost, isRounded);
};

inline Cost UnitCost::GetCost() const { return Cost(*this); }

namespace FixedCost {
// Crystals for taking a family's promotions back.
inline constexpr int PROMOTE_PRICE = 10;
}  // namespace FixedCost

// Something that is bought once.
class ICostPurchase {
 public:
  virtual ~ICostPurchase() = default;
  virtual UnitCost CostPurchase() const = 0;
  Cost CostPurchase0() const { return Cost(CostPurchase()); }
  // Returns whether the price was paid.
  bool Purchase() const;
};
