#pragma once

#include <optional>

#include "engine/core/Ref.h"

class DataUnit;
class DataUnitTier;
class TierUnitCollector;
class UIUnitSlot;
struct DataTypeEquipment;

// What makes the player's fighters stronger, and by how much: damage per second on paper, by the formulas of the battle. Whatever calls
// something the best for a fighter asks here, so the advice after a lost battle, the signs and the bag never disagree.
namespace Growth {

// By putting the piece on in place of what the unit wears there; 0 for one that it cannot wear or that does nothing for it.
float ByWearing(const DataTypeEquipment& piece, const DataUnit& wearer);

struct Step {
  Ref<UIUnitSlot> slot;
  // Null when it is levels that bring the most.
  const DataUnitTier* promotion = nullptr;
};
// The most that can be made of one of the row's units with what the player has.
std::optional<Step> BestStep(const TierUnitCollector& row);

}  // namespace Growth
