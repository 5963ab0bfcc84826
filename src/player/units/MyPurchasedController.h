#pragma once

#include <string>

#include "definitions/types/Cost.h"
#include "engine/core/Component.h"

class DataUnitTier;

// Turns a payment into ownership. A purchase that the wallet refuses changes nothing and shows the player what is missing.
class MyPurchasedController : public Component {
 public:
  static inline Ref<MyPurchasedController> Instance;

  void OnCreate() override { Instance = this; }

  // A first form costs coins, a promotion crystals. What is bought becomes its family's current form, at the family's level.
  bool PurchasedUnit(const DataUnitTier& data, int cost);
  bool PurchasedBuilding(const std::string& id, int cost, BuildingType buildingType, CostType costType);

  static int UnitPricePurchase(const DataUnitTier& data);
  // The final price of a banner or the like.
  static Cost ItemPricePurchase(const ICostPurchase& data) {
    const Cost price = data.CostPurchase0();
    return Cost(price.costType, price.cost);
  }
};
