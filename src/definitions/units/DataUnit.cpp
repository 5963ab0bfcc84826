#include "definitions/units/DataUnit.h"

#include <algorithm>

#include "app/helpers/Extension.h"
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

bool DataUnit::CanUse(ModifyStatsType stat) const {
  using enum ModifyStatsType;
  const auto hasAbility = [this](auto fits) {
    return std::ranges::any_of(dataAbilityUnits, [fits](const DataAbility* ability) { return ability && fits(*ability); });
  };
  switch (stat) {
    case HP:
      // Nobody can hurt a hero, but his friends on the road and his barrier before the castle are as tough as he is.
      return GetUnitType() != UnitType::Hero || hasAbility([](const DataAbility& each) { return each.TakesAfterHealth(); });
    case SkillDMG:
      return hasAbility([](const DataAbility& each) { return each.TakesSkillPower(); });
    case Cooldown:
      return hasAbility([](const DataAbility& each) { return each.CountsSeconds(); });
    case SkillCost:
      return hasAbility([](const DataAbility& each) { return each.cost > 0; });
    default:
      return stat < Physical || stat > Thunder || stat == Extension::ConvertElementToMod(unitElement);
  }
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
