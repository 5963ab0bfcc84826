/*
 * Fills the summon part of the skill record; the buffing kind runs the plain summon step first,
 * then adds its buff.
 */
#include "definitions/abilities/DataAbilitySummoned.h"

void DataAbilitySummoned::Prepare(DataTypeSkill& skill) const {
  skill.skillType = SkillType::Summon;
  skill.dataTypeSummonSkill = SummonRecordOf(*this);
}

void DataAbilitySummonAndBuff::Prepare(DataTypeSkill& skill) const {
  DataAbilitySummoned::Prepare(skill);
  skill.isTrickBuffOnAttack = true;
  skill.dataTypeBuffAndDebuff = buffData;
}
