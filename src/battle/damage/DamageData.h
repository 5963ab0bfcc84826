#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "definitions/types/DataTypeProc.h"
#include "definitions/types/Enums.h"
#include "engine/core/Ref.h"

class IDamageDataCallback;
class StatsUnitController;

// One hit. It carries all that its target needs to know of the attacker, who may be gone by the time a bullet lands.
struct DamageData {
  // What the attacker is told when the hit has landed on a unit.
  struct DamageInfo {
    int damageValue = 0;
    float timeToTravel = 0;
    float timeBegin = 0;
  };

  static constexpr std::string_view kBlindedNote = "AttackerBlinded";

  // Before the target's defence. A unit that takes the hit overwrites it with what it really lost.
  int damage_value = 0;
  Elements damage_element = Elements::Physical;
  std::string name_owner;
  UnitTag owner_tag = UnitTag::None;
  std::vector<DataTypeProc> listDataProc;
  Ref<StatsUnitController> attacker;
  float currentTime = 0;  // When the hit was made, in game time.
  float criRate = 0;
  float criDMG = 0;
  std::string damageName;
  std::string attackerID;               // Without one the hit stays out of the statistics.
  UnitTag attackerTag = UnitTag::None;  // An area hit reaches the other side.
  UnitType attackerType = UnitType::TownArcher;
  Ref<IDamageDataCallback> attackerCallback;
  std::string createByID;  // The skill that made it.
  std::string createByName;
  std::string damageNote;
  DamageBy damageBy = DamageBy::None;
};

class IDamageDataCallback {
 public:
  virtual ~IDamageDataCallback() = default;
  virtual void DamageDataCallback(const DamageData::DamageInfo& info) = 0;
};
