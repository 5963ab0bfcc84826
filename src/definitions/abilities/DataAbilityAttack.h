#pragma once

#include "definitions/abilities/DataAbility.h"

// Deals damage with a bullet. Melee strikes are bullets too.
class DataAbilityAttack : public DataAbility {
 protected:
  void Prepare(DataTypeSkill& skill) const override;

 public:
  BulletSet bulletSetting;
  OptionalAsset<const DataBullet> ScriptableDataBullet;  // Used when the setting names no bullet.
  std::vector<DataTypeProc> listDataProc;

  std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const override;

  FIELDS_AFTER(DataAbility, bulletSetting, ScriptableDataBullet, listDataProc);
};

// Hands out a buff whenever it hits.
class DataAbilityAttackAndBuff : public DataAbilityAttack {
 public:
  DataTypeBuff buffData;

  bool IsBuffSkill() const override { return true; }

  FIELDS_AFTER(DataAbilityAttack, buffData);

 protected:
  void Prepare(DataTypeSkill& skill) const override;
};

// Blows the attacker up together with its target.
class DataDriveBombAbility : public DataAbilityAttack {
 public:
  Effect skillVFX;
  float selfDamagePercentToHP = 100;

  std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const override;

  FIELDS_AFTER(DataAbilityAttack, skillVFX, selfDamagePercentToHP);
};

// A flag's attack.
class DataBloodLordAbility : public DataAbility {
 public:
  BulletSet bulletSetting;
  std::vector<DataTypeProc> listDataProc;

  bool CanBeRunBy(AbilityOwner owner) const override { return owner == AbilityOwner::Building; }
  std::shared_ptr<ModuleSkillBuildingBase> GetISkillBuilding() const override;

  FIELDS_AFTER(DataAbility, bulletSetting, listDataProc);

 protected:
  void Prepare(DataTypeSkill& skill) const override;
};
