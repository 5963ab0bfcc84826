#include "town/equipment/FixedStatsEquipment.h"

#include <algorithm>

#include "definitions/stores/DefinitionList.h"

namespace {

const DataEquipmentFixStats& LoadTables() {
  static const DataEquipmentFixStats kEmpty;
  const auto* data = LoadFirst<DataEquipmentFixStats>(DataEquipmentFixStats::path);
  return data ? *data : kEmpty;
}

}  // namespace

FixedStatsEquipment::FixedStatsEquipment() : data_(LoadTables()) {
  for (const FixedStatGroup& group : data_.fixedStatGroups) {
    if (!group.isDisable) statsRandom_.push_back(&group);
  }
}

const std::vector<std::string>& FixedStatsEquipment::GetNames(EquipmentType type, Division division) const {
  if (type == EquipmentType::Accessory) return data_.itemNameOfAccessory;
  switch (division) {
    case Division::Warrior:
      return data_.itemNameOfWarrior;
    case Division::Archer:
      return data_.itemNameOfArcher;
    case Division::Wizard:
      return data_.itemNameOfWizard;
    default:
      return data_.itemNameOfAll;
  }
}

bool FixedStatsEquipment::IsPercentStatEquipment(ModifyStatsType kind) {
  using enum ModifyStatsType;
  constexpr ModifyStatsType kPercent[] = {Damage, HP, SkillDMG, Cooldown, AttackSpeed, Physical, Fire, Water, Poison, Light, Thunder};
  return std::ranges::count(kPercent, kind) > 0;
}
