#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "definitions/types/DataTypeProc.h"
#include "definitions/types/Enums.h"
#include "engine/core/Ref.h"

class StatsUnitController;

// One hit. It carries all that its target needs to know of the attacker, who may be gone by the time a bullet lands.
struct DamageData {
  static constexpr std::string_view kBlindedNote = "AttackerBlinded";

  // Before the target's defence, and not rounded, or a small hit would swallow levels and bonuses. A unit that takes it overwrites it with
  // what it really lost, in whole points.
  float damage_value = 0;
  Elements damage_element = Elements::Physical;
  std::string name_owner;
  UnitTag owner_tag = UnitTag::None;
  std::vector<DataTypeProc> listDataProc;
  Ref<StatsUnitController> attacker;
  float criRate = 0;
  float criDMG = 0;
  std::string attackerID;               // Without one the hit stays out of the statistics.
  UnitTag attackerTag = UnitTag::None;  // An area hit reaches the other side.
  UnitType attackerType = UnitType::TownArcher;
  std::string createByName;  // The skill that made it.
  std::string damageNote;
};
