/*
 * Builds the record's buff from the shared percent, flat and cooldown values; the game speed kind
 * fixes stat and team itself, so definitions choose only strength and timing.
 */
#include "definitions/abilities/DataAbilityBuff.h"

void DataAbilityBuff::Prepare(DataTypeSkill& skill) const {
  skill.dataTypeBuffAndDebuff = MakeBuff(ModifyStatsType, buffTargetGroup, divisionGroups, unitTargetTeam, duration);
}

void DataChronoAbility::Prepare(DataTypeSkill& skill) const {
  skill.skillType = SkillType::Other;
  skill.dataTypeBuffAndDebuff = MakeBuff(ModifyStatsType::GameSpeed, BuffTargetGroup::MyTeam, {Division::All}, UnitTag::Player, duration);
}
