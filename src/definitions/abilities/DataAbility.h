#pragma once

#include <memory>
#include <optional>

#include "definitions/abilities/DataTypeBullet.h"
#include "definitions/abilities/DataTypeSkill.h"
#include "definitions/icons/IconChoice.h"
#include "definitions/types/Identity.h"
#include "engine/data/Assets.h"

class IClone;
class ModuleSkillBase;
class ModuleSkillBuildingBase;

// Who may list an ability. A walker is an enemy or a summoned unit; the flag counts as a building.
ENUM(AbilityOwner, Hero, Tower, Leader, TownArcher, Walker, WorldBoss, Building);

// For abilities that always work for the player, whoever has them.
constexpr bool IsPlayersFighter(AbilityOwner owner) {
  return owner == AbilityOwner::Hero || owner == AbilityOwner::Tower || owner == AbilityOwner::Leader;
}

// The definition of a skill, be it a normal attack or a hero's great spell. Each kind adds its own fields, says how they go into the
// common record (Prepare), and builds the module that runs it.
class DataAbility : public Asset, public virtual IIdentity, public IDataDisable, public IconChoice {
 public:
  using AbilityType = ::AbilityType;

  bool isDisableData = false;
  std::string skillID;
  std::string skillName;
  AbilityType abilityType = AbilityType::PassiveAbility;
  SkillType skillType = SkillType::Damage;
  float skillRange = 0;
  float percentSkillDamage = 0;  // Of the caster's damage; for buffs their percent part, for repairs the share of health.
  float additonalDamage = 0;     // The flat part of the same.
  float cooldown = 0;
  float attackSpeed = 0;
  bool initialCooldown = false;
  std::string detail;
  CostType costType = CostType::None;
  float cost = 0;
  bool isUseCooldownDuration = false;  // Paced by `cooldown` rather than by `attackSpeed`.
  Animation animationSkill = Animation::Idle;
  Sound abilitySound;

  // For kinds that have no fields of their own for these. Read them from GetData, which knows about the others.
  bool isTrickBuffOnAttack = false;
  std::vector<DataTypeProc> listDataProcBase;
  DataTypeBuff dataTypeBuff;
  DataTypeSummonSkill dataTypeSummonSkill;
  BulletSet bulletSet;

  // A skill targets everything, except where a `can` flag is off or an `overwrite` flag picks the list of `targetSkill`.
  bool canAttackOnGround = true;
  bool canAttackOnSky = true;
  bool canAttackAllTypes = true;
  bool overwriteOnGround = false;
  bool overwriteOnSky = false;
  bool overwriteAttackAllTypes = false;
  TargetSkill targetSkill;

  const std::string& uniqueID() const override { return skillID; }
  const std::string& nameObject() const override { return skillName; }
  bool IsDisableData() const override { return isDisableData; }

  // These three build their answer anew: keep it rather than ask at every cast.
  DataTypeSkill GetData() const;
  std::optional<DataTypeBullet> TryGetDataTypeBullet() const;
  TargetSkill GetTargetSkill() const;

  // Whether the skill hands out its buff besides whatever else it does.
  virtual bool IsBuffSkill() const;
  Sprite GetIconAbility() const { return IconFor(skillID); }

  // Most kinds suit every fighter and no building.
  virtual bool CanBeRunBy(AbilityOwner owner) const { return owner != AbilityOwner::Building; }
  // Whether its uses are some seconds apart. Others follow the attack speed, last the whole battle or count waves.
  virtual bool CountsSeconds() const { return cooldown > 0 && cooldown < CooldownOrDurationCap; }
  // Whether skill power makes it stronger. That is for spells that hit, not for those whom a spell calls.
  bool TakesSkillPower() const { return abilityType == AbilityType::ActiveAbility && skillType == SkillType::Damage; }
  // Whether its strength comes from its owner's health.
  virtual bool TakesAfterHealth() const { return skillType == SkillType::Summon; }
  // For a kind that is in force without a cast, or acts at once.
  virtual bool IsNeverPaid() const { return false; }
  // The module that runs the ability for a fighter, whose `sort`-th ability it is, or for a building. A kind that has none for that
  // owner reports it as an error and gives null.
  virtual std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const;
  virtual std::shared_ptr<ModuleSkillBuildingBase> GetISkillBuilding() const;

  FIELDS_AFTER(IconChoice, isDisableData, skillID, skillName, abilityType, skillType, skillRange, percentSkillDamage, additonalDamage,
               cooldown, attackSpeed, initialCooldown, detail, costType, cost, isUseCooldownDuration, animationSkill, abilitySound,
               isTrickBuffOnAttack, listDataProcBase, dataTypeBuff, dataTypeSummonSkill, bulletSet, canAttackOnGround, canAttackOnSky,
               canAttackAllTypes, overwriteOnGround, overwriteOnSky, overwriteAttackAllTypes, targetSkill);

 protected:
  explicit DataAbility(SkillType usualType = SkillType::Damage) : skillType(usualType) {}

  // Puts the kind's own fields into a record that has the common ones.
  virtual void Prepare(DataTypeSkill& /*skill*/) const {}

  // The buff of a kind whose percent and flat values are a stat change. Without a duration it lasts the whole battle.
  DataTypeBuff MakeBuff(ModifyStatsType stat, BuffTargetGroup group, std::vector<Division> divisions, UnitTag team, float duration) const;
};
