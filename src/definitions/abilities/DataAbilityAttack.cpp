/*
 * Puts bullets and procs of attack kinds into the skill record, replacing the base class's general
 * ones.
 */
#include "definitions/abilities/DataAbilityAttack.h"

void DataAbilityAttack::Prepare(DataTypeSkill& skill) const {
  skill.skillType = SkillType::Damage;
  skill.bulletSet = bulletSetting;
  // A bullet named in bulletSetting wins; the fallback fills only that gap and keeps the other
  // settings.
  if (!skill.bulletSet.dataBullet) skill.bulletSet.dataBullet = ScriptableDataBullet;
  skill.listDataProc = listDataProc;
}

void DataAbilityAttackAndBuff::Prepare(DataTypeSkill& skill) const {
  DataAbilityAttack::Prepare(skill);
  skill.isTrickBuffOnAttack = true;
  skill.dataTypeBuffAndDebuff = buffData;
}

void DataBloodLordAbility::Prepare(DataTypeSkill& skill) const {
  skill.skillType = SkillType::Damage;
  skill.bulletSet = bulletSetting;
  skill.listDataProc = listDataProc;
}
