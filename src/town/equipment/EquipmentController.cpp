#include "battle/units/EquipmentController.h"

#include <algorithm>

#include "battle/units/IClone.h"
#include "town/equipment/EquipmentGenerate.h"
#include "town/equipment/EquipmentManager.h"

void EquipmentController::Init() {
  abilities_.clear();
  const IClone& wearer = *object().Get<IClone>();
  for (const EquipmentType type : {EquipmentType::Weapon, EquipmentType::Accessory}) {
    const DatatypeUnit& record = wearer.datatypeUnit;
    const auto piece = record.foreignGear ? EquipmentGenerate::PieceAmong(*record.foreignGear, type)
                                          : EquipmentUtility::LoadEquipment(type, record.unitID, wearer.GetUnitType());
    if (piece && piece->itemAbility) abilities_.push_back(*piece->itemAbility);
  }
}

const ItemAbility* EquipmentController::CheckAbilityItem(ItemAbilityName ability) const {
  const auto found = std::ranges::find(abilities_, ability, &ItemAbility::abilityItem);
  return found == abilities_.end() ? nullptr : &*found;
}

Routine EquipmentController::Delayed(std::function<void()> action) {
  co_await Seconds(0.2f);
  action();
}
