/*
 * Fills the records of boss attacks and summons; the skill type is forced here, whatever the
 * definition file says in skillType.
 */
#include "definitions/abilities/DataBossAbility.h"

#include "definitions/abilities/DataAbilitySummoned.h"

void DataBossDamageAbility::Prepare(DataTypeSkill& skill) const {
  skill.skillType = SkillType::Damage;
  skill.bulletSet = bulletSetting;
  skill.listDataProc = listDataProc;
}

void DataBossSummonAbility::Prepare(DataTypeSkill& skill) const {
  skill.skillType = SkillType::Summon;
  skill.dataTypeSummonSkill = SummonRecordOf(*this);
}
