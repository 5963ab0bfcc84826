#pragma once

#include <functional>
#include <vector>

#include "definitions/items/DataTypeEquipment.h"
#include "engine/core/Component.h"

// The abilities of the weapon and the accessory that a hero or leader wears, kept at hand for its skills. Their stats don't pass through
// here: the stat formulas ask the bag.
class EquipmentController : public Component {
 public:
  // Reads them from the unit's record; a fighter does so whenever it is readied for a battle.
  void Init();

  const ItemAbility* CheckAbilityItem(ItemAbilityName ability) const;
  // For the second blow of a double attack or cast. It is dropped if the fighter leaves first.
  void AfterAMoment(std::function<void()> action) { StartRoutine(Delayed(std::move(action))); }

 private:
  static Routine Delayed(std::function<void()> action);

  std::vector<ItemAbility> abilities_;
};
