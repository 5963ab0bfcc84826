#pragma once

#include <optional>
#include <vector>

#include "definitions/items/DataTypeItem.h"
#include "definitions/types/ContainerValueOperate.h"

// What a piece of tier S does beyond its stats.
struct ItemAbility {
  ItemAbilityName abilityItem = ItemAbilityName::None;
  ProcAttack proc = ProcAttack::None;
  float abilityPower = 0;
  float abilityTime = 0;

  bool operator==(const ItemAbility&) const = default;
};

// A weapon or an accessory. It is never stored: EquipmentGenerate derives all of it from seed, tier and enhance level.
struct DataTypeEquipment : DataTypeItem {
  EquipmentType equipmentType = EquipmentType::None;
  Division division = Division::All;
  int seedStat = 0;
  int currentEnhance = 0;
  std::vector<ContainerValueOperate> maxStats;
  std::optional<ItemAbility> itemAbility;

  // This one piece as an entry of the inventory.
  ItemContainer ToEntry() const;
  Sprite Icon() const;

  bool operator==(const DataTypeEquipment&) const = default;
};

// A piece that is on offer, and so not enhanced.
struct EquipmentContainer {
  std::string seed;
  ItemTier itemTier = ItemTier::None;

  bool operator==(const EquipmentContainer&) const = default;
};
