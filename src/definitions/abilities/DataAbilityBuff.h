#pragma once

#include "definitions/abilities/DataAbility.h"

class DataPlayerPermanentBuff;

// Changes one stat of a group for a while: by percentSkillDamage percent and by additonalDamage.
class DataAbilityBuff : public DataAbility {
 protected:
  void Prepare(DataTypeSkill& skill) const override;

 public:
  ::ModifyStatsType ModifyStatsType = ::ModifyStatsType::None;
  BuffTargetGroup buffTargetGroup = BuffTargetGroup::Self;
  std::vector<Division> divisionGroups{Division::All};
  UnitTag unitTargetTeam = UnitTag::None;
  float duration = 0;  // 0 is the whole battle.

  DataAbilityBuff() : DataAbility(SkillType::Buff) {}
  bool CanBeRunBy(AbilityOwner /*owner*/) const override { return true; }
  std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const override;
  std::shared_ptr<ModuleSkillBuildingBase> GetISkillBuilding() const override;

  FIELDS_AFTER(DataAbility, ModifyStatsType, buffTargetGroup, divisionGroups, unitTargetTeam, duration);
};

// Lets the player hold more crystals.
class DataMaxCrystalAbility : public DataAbilityBuff {
 public:
  float bonusAdd = 0;
  const DataPlayerPermanentBuff* _dataPlayerPermanentBuff = nullptr;

  bool CanBeRunBy(AbilityOwner owner) const override { return IsPlayersFighter(owner); }
  bool IsNeverPaid() const override { return true; }
  std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const override;

  FIELDS_AFTER(DataAbilityBuff, bonusAdd, _dataPlayerPermanentBuff);
};

// A buff that is set off by the level of the player's mana.
class DataQuickPlayCriRateBuff : public DataAbilityBuff {
 public:
  bool CanBeRunBy(AbilityOwner owner) const override { return owner != AbilityOwner::Building; }
  std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const override;
};

// Speeds the whole game up for a while.
class DataChronoAbility : public DataAbility {
 protected:
  void Prepare(DataTypeSkill& skill) const override;

 public:
  float duration = 0;

  DataChronoAbility() : DataAbility(SkillType::Other) {}
  std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const override;

  FIELDS_AFTER(DataAbility, duration);
};
