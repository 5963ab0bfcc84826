#include "definitions/units/DataUnit.h"

#include "definitions/abilities/DataAbility.h"

DataUnit::UnitTypes DataUnit::GetUnitTypes() const {
  return {.unitGenre = unitGenre, .unitDivision = unitDivision, .unitElement = unitElement};
}

std::vector<RoleInTeam> DataUnit::roleInTeams() const {
  std::vector<RoleInTeam> roles;
  for (const DataAbility* ability : dataAbilityUnits) {
    if (!ability) continue;
    roles.push_back(ability->skillType == SkillType::Damage   ? RoleInTeam::DamageDealer
                    : ability->skillType == SkillType::Summon ? RoleInTeam::Summoner
                                                              : RoleInTeam::Supporter);
  }
  return roles;
}

DatatypeUnit DataUnit::MakeRecord(UnitGenre genre, UnitValue value) const {
  return {.unitID = unitID,
          .unitType = GetUnitType(),
          .division = unitDivision,
          .unitName = unitName,
          .unitDetail = unitDetail,
          .unitCriChance = unitCriChance,
          .unitCriDamage = unitCriDamage,
          .unitDetectRange = UNIT_DETECT_RANGE,
          .element = unitElement,
          .unitGenre = genre,
          .unitValue = value};
}
