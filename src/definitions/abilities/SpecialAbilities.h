#pragma once

#include "definitions/abilities/DataAbility.h"

// Abilities that each do one thing of their own. They only hold the numbers; their skill modules give them meaning.

// The base of those that are neither attack nor summons nor buff, whatever their file says.
class DataOtherAbility : public DataAbility {
 protected:
  DataOtherAbility() : DataAbility(SkillType::Other) {}
  void Prepare(DataTypeSkill& skill) const override { skill.skillType = SkillType::Other; }
};

// Repairs percentSkillDamage percent of the castle, once its health is below percentExecute.
class DataRepairCastleAbility : public DataOtherAbility {
 public:
  float percentExecute = 70;

  std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const override;

  FIELDS_AFTER(DataOtherAbility, percentExecute);
};

// Turns the caster into a copy of another hero for a while.
class DataDoppelAbility : public DataAbility {
 public:
  float percentDoppelEffect = 0;
  float duration = 0;
  bool isRandomAroundSelf = false;
  int around = 1;
  Effect copyVFX;

  bool CanBeRunBy(AbilityOwner owner) const override { return owner == AbilityOwner::Hero; }
  std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const override;

  FIELDS_AFTER(DataAbility, percentDoppelEffect, duration, isRandomAroundSelf, around, copyVFX);
};

// Adds a status effect to the skills of a group for a while.
class DataAddProcAbility : public DataOtherAbility {
 public:
  struct DataProcAbility {
    float procTimeDuration = 0;
    BuffTargetGroup addOnGroup = BuffTargetGroup::Self;
    std::vector<AbilityType> addAbilityTypes;

    FIELDS(procTimeDuration, addOnGroup, addAbilityTypes);
  };

  DataTypeProc proc;
  DataProcAbility dataProcAbility;

  bool CanBeRunBy(AbilityOwner owner) const override { return owner == AbilityOwner::Building || IsPlayersFighter(owner); }
  std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const override;
  std::shared_ptr<ModuleSkillBuildingBase> GetISkillBuilding() const override;

  FIELDS_AFTER(DataOtherAbility, proc, dataProcAbility);
};

// Opens more places for towers. A leader, who may fall in the battle, would take them and their towers along.
class DataAddSlotTowerAbility : public DataAbility {
 public:
  int addAmount = 0;

  bool CanBeRunBy(AbilityOwner owner) const override { return owner == AbilityOwner::Hero || owner == AbilityOwner::Tower; }
  bool IsNeverPaid() const override { return true; }
  std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const override;

  FIELDS_AFTER(DataAbility, addAmount);
};

// Hurts everything near the caster, again and again.
class DataAuraDamageAbility : public DataAbility {
 public:
  float radius = 2;
  float rate = 0.7f;
  Effect skillVFX;

  bool IsNeverPaid() const override { return true; }
  std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const override;

  FIELDS_AFTER(DataAbility, radius, rate, skillVFX);
};

// An attack that may earn coins.
class DataBonusCoinATKAbility : public DataAbility {
 public:
  float bonusPercent = 0;
  float chanceBonus = 0;

  bool CanBeRunBy(AbilityOwner owner) const override { return IsPlayersFighter(owner); }
  std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const override;

  FIELDS_AFTER(DataAbility, bonusPercent, chanceBonus);
};

// An attack that may earn crystals.
class DataBonusCrystalAbility : public DataAbility {
 public:
  float bonusAdd = 0;
  float chanceBonus = 0;

  bool CanBeRunBy(AbilityOwner owner) const override { return IsPlayersFighter(owner); }
  std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const override;

  FIELDS_AFTER(DataAbility, bonusAdd, chanceBonus);
};

// Puts a barrier before the castle's health.
class DataCastleBarrierAbility : public DataAbility {
 public:
  float percentRegenRate = 0.02f;

  bool CanBeRunBy(AbilityOwner owner) const override { return owner == AbilityOwner::Hero || owner == AbilityOwner::Tower; }
  bool TakesAfterHealth() const override { return true; }
  bool IsNeverPaid() const override { return true; }
  std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const override;

  FIELDS_AFTER(DataAbility, percentRegenRate);
};

// Makes its side's lightning jump further.
class DataChainLightningAddAbility : public DataAbility {
 public:
  int bonusAdd = 0;

  bool IsNeverPaid() const override { return true; }
  std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const override;

  FIELDS_AFTER(DataAbility, bonusAdd);
};

// Silences a group for a while.
class DataDebuffStopSkillAbility : public DataAbility {
 public:
  BuffTargetGroup groupStopSkill = BuffTargetGroup::Self;
  float duration = 0;
  Effect skillVFX;

  bool IsNeverPaid() const override { return true; }
  std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const override;

  FIELDS_AFTER(DataAbility, groupStopSkill, duration, skillVFX);
};

// A tower that copies another.
class DataDuplicateTowerAbility : public DataAbility {
 public:
  bool CanBeRunBy(AbilityOwner owner) const override { return owner == AbilityOwner::Tower; }
  bool IsNeverPaid() const override { return true; }
  std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const override;
};

// Fells the other side's leader.
class DataForceDieLeaderAbility : public DataAbility {
 public:
  Effect skillVFX;

  std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const override;

  FIELDS_AFTER(DataAbility, skillVFX);
};

// Freezes enemies that are already slowed.
class DataFrostbiteAbility : public DataOtherAbility {
 public:
  std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const override;
};

// A flag that freezes the whole field.
class DataFrozenAbility : public DataAbility {
 public:
  bool CanBeRunBy(AbilityOwner owner) const override { return owner == AbilityOwner::Building; }
  std::shared_ptr<ModuleSkillBuildingBase> GetISkillBuilding() const override;
};

// A tower that copies another, with one stat changed.
class DataImperfectMirrorAbility : public DataAbility {
 public:
  ModifyStatsType statsType = ModifyStatsType::None;
  float add = 0;
  float percent = 0;

  bool CanBeRunBy(AbilityOwner owner) const override { return owner == AbilityOwner::Tower; }
  bool IsNeverPaid() const override { return true; }
  std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const override;

  FIELDS_AFTER(DataAbility, statsType, add, percent);
};

// Skips waves.
class DataJumpWaveAbility : public DataOtherAbility {
 public:
  int amountSkip = 0;
  int cooldownWave = 0;

  bool CanBeRunBy(AbilityOwner owner) const override { return owner == AbilityOwner::Hero; }
  bool CountsSeconds() const override { return false; }
  std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const override;

  FIELDS_AFTER(DataOtherAbility, amountSkip, cooldownWave);
};

// Makes mana come back faster.
class DataManaRegenAbility : public DataAbility {
 public:
  float bonusPercent = 0;

  bool CanBeRunBy(AbilityOwner owner) const override { return IsPlayersFighter(owner); }
  bool IsNeverPaid() const override { return true; }
  std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const override;

  FIELDS_AFTER(DataAbility, bonusPercent);
};

// Sends its side's summoned units against the other castle.
class DataSummonedCommandAbility : public DataAbility {
 public:
  float duration = 0;

  std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const override;

  FIELDS_AFTER(DataAbility, duration);
};

// Spreads poison.
class DataVirusAbility : public DataOtherAbility {
 public:
  bool CanBeRunBy(AbilityOwner owner) const override { return IsPlayersFighter(owner); }
  std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const override;
};

// A blow that stuns an area.
class DataWarhammerImpactAbility : public DataAbility {
 public:
  float range = 0;
  float radius = 0;

  std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const override;

  FIELDS_AFTER(DataAbility, range, radius);
};
