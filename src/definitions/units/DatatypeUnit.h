#pragma once

#include <optional>
#include <string>
#include <vector>

#include "definitions/items/ItemContainer.h"
#include "definitions/types/DataTypeProc.h"
#include "definitions/types/Enums.h"

// What a fighter knows about itself. It is made from a definition and belongs to the fighter, which may change it.
struct DatatypeUnit {
  // The stats that a summoned unit gets from its summoner.
  struct DynamicStats {
    float unitDamage = 0;
    int unitHealth = 0;
  };

  std::string unitID;
  UnitType unitType = UnitType::TownArcher;
  Division division = Division::All;
  std::string unitName;
  std::string unitDetail;
  float unitCriChance = 0;
  float unitCriDamage = 0;
  float unitDetectRange = 0;
  Elements element = Elements::Physical;
  float unitDefend = 0;
  UnitGenre unitGenre = UnitGenre::Castle;
  UnitValue unitValue = UnitValue::F;
  UnitStand unitStand = UnitStand::Ground;
  float unitAttackRange = 0;
  float unitMoveSpeed = 0;
  DynamicStats dynamicStats;
  // Set for another player's hero, who wears this rather than what the player's own hero of that id wears, and to try pieces on.
  std::optional<std::vector<ItemContainer>> foreignGear{};
};

// The record of a fighter that walks the field: an enemy, a summoned unit or a leader.
struct DataTypeSummonUnit : DatatypeUnit {
  bool isUndead = false;
  std::vector<ContainerProcResist> procResist;
  bool isSpecialMove = false;
  ::SpecialMove SpecialMove = ::SpecialMove::Normal;
};
