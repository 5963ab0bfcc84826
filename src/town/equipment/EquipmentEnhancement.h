#pragma once

#include "definitions/items/DataTypeEquipment.h"

// What it takes to bring a piece of some tier to a level.
namespace ExtensionEquipmentEnhancement {

// In percent.
float SuccessRate(ItemTier itemTier, int nextLv);
Cost GetCostCurrencyEnhance(ItemTier itemTier, int nextLv);
// None while the level takes no shards.
std::optional<ItemContainer> GetCostMaterialEnhance(ItemTier itemTier, int nextLv);

}  // namespace ExtensionEquipmentEnhancement

// Raises a piece by one level, with luck. The price is paid either way, but a run of failures ends in a certain success.
class EquipmentEnhancement {
 public:
  // Tells the player how it went. On success `equipment` is the raised piece.
  bool Enhance(DataTypeEquipment& equipment);

 private:
  bool ExecuteEnhance(DataTypeEquipment& equipment);

  // Failures since the last success, on whichever pieces.
  int currentPity_ = 0;
};
