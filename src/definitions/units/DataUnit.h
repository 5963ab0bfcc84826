#pragma once

#include <string>
#include <vector>

#include "definitions/types/Enums.h"
#include "definitions/types/Identity.h"
#include "definitions/units/DatatypeUnit.h"
#include "engine/data/Assets.h"

class DataAbility;

// What all definitions of fighters have in common. A definition is shared by everyone and never changes; each fighter asks its kind's
// GetData for a record of its own.
class DataUnit : public Asset, public virtual IIdentity, public IDataDisable {
 public:
  static constexpr float UNIT_DETECT_RANGE = 50;

  // How the unit spends its power.
  struct RatioStats {
    float ratioDamage = 0;
    float ratioHP = 0;
    float powerOnUnit = 0;  // Percent; 0 counts as 100.

    FIELDS(ratioDamage, ratioHP, powerOnUnit);
  };
  struct UnitTypes {
    UnitType unitType = UnitType::TownArcher;
    UnitGenre unitGenre = UnitGenre::Castle;
    Division unitDivision = Division::All;
    Elements unitElement = Elements::Physical;
  };
  struct UnitPower {
    float SinglePower = 0;
    float AoePower = 0;
    float BuffPower = 0;
    float SummonPower = 0;
  };
  struct MainPowerStats {
    float unitDamage = 0;
    float unitCriChance = 0;
    float unitCriDamage = 0;
    float unitHealth = 0;
  };

  bool isDisableData = false;
  std::string unitID;
  std::string unitName;
  std::string unitDetail;
  UnitGenre unitGenre = UnitGenre::Castle;
  Division unitDivision = Division::All;
  Elements unitElement = Elements::Physical;
  float unitCriChance = 0;
  float unitCriDamage = 0;
  std::vector<const DataAbility*> dataAbilityUnits;
  int unitPrice = 0;  // A tenth of the coins; 0 counts as 500.
  RatioStats ratioStats;

  const std::string& uniqueID() const override { return unitID; }
  const std::string& nameObject() const override { return unitName; }
  bool IsDisableData() const override { return isDisableData; }

  virtual UnitType GetUnitType() const = 0;
  float GetMultPowerOnUnit() const { return ratioStats.powerOnUnit == 0 ? 1 : ratioStats.powerOnUnit / 100; }
  // For targeting, which takes every unit for a melee damage dealer.
  UnitTypes GetUnitTypes() const;
  // Whether a change of that stat would do anything for the unit.
  bool CanUse(ModifyStatsType stat) const;
  // One role for each ability.
  std::vector<RoleInTeam> roleInTeams() const;

  FIELDS(isDisableData, unitID, unitName, unitDetail, unitGenre, unitDivision, unitElement, unitCriChance, unitCriDamage, dataAbilityUnits,
         unitPrice, ratioStats);

 protected:
  // The part of a record that is the same for all kinds.
  DatatypeUnit MakeRecord(UnitGenre genre, UnitValue value) const;
};
