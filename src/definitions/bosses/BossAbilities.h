#pragma once

#include "definitions/abilities/DataBossAbility.h"

// The kinds of ability that world bosses have.

// One blow or one shot.
class NormalATKAbility : public DataBossDamageAbility {
 public:
  std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const override;
};

// Two in a row, each stronger by its percent. Its animation has two events.
class DoubleATKAbility : public DataBossDamageAbility {
 public:
  float percentHit1 = 0;
  float percentHit2 = 0;

  std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const override;

  FIELDS_AFTER(DataBossDamageAbility, percentHit1, percentHit2);
};

// Hurts its target alone, but with a melee bullet everybody around suffers its status effects.
class ChargeImpactAbility : public DataBossDamageAbility {
 public:
  std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const override;
};

// Brings 2 * amountMeteor + 2 meteors down on the field, which look like its bullet. Its animation loops, with one event.
class DeathMeteorAbility : public DataBossDamageAbility {
 public:
  int amountMeteor = 0;

  std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const override;

  FIELDS_AFTER(DataBossDamageAbility, amountMeteor);
};

// Changes one stat by percentSkillDamage percent and by additonalDamage.
class NormalBuffAbility : public DataBossAbility {
 public:
  ::ModifyStatsType ModifyStatsType = ::ModifyStatsType::None;
  BuffTargetGroup buffTargetGroup = BuffTargetGroup::Self;
  std::vector<Division> divisionGroups{Division::All};
  UnitTag unitTargetTeam = UnitTag::None;
  float duration = 0;  // 0 is the whole battle.

  NormalBuffAbility() { skillType = SkillType::Buff; }

  std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const override;

  FIELDS_AFTER(DataBossAbility, ModifyStatsType, buffTargetGroup, divisionGroups, unitTargetTeam, duration);

 protected:
  void Prepare(DataTypeSkill& skill) const override {
    skill.dataTypeBuffAndDebuff = MakeBuff(ModifyStatsType, buffTargetGroup, divisionGroups, unitTargetTeam, duration);
  }
};

// Calls helpers, who share percentSkillDamage percent of the boss's strength.
class ReturnSpellAbility : public DataBossSummonAbility {
 public:
  std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const override;
};
