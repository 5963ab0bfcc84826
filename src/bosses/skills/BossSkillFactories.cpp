// Which module runs which kind of a boss's ability.

#include "bosses/skills/ModuleBossDamageSkill.h"
#include "bosses/skills/ModuleBossSupportSkills.h"
#include "definitions/bosses/BossAbilities.h"

std::shared_ptr<ModuleSkillBase> NormalATKAbility::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleBossDamageSkill>(*this, clone, sort);
}

std::shared_ptr<ModuleSkillBase> DoubleATKAbility::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleDoubleATK>(*this, clone, sort);
}

std::shared_ptr<ModuleSkillBase> ChargeImpactAbility::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleChargeImpact>(*this, clone, sort);
}

std::shared_ptr<ModuleSkillBase> DeathMeteorAbility::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleDeathMeteor>(*this, clone, sort);
}

std::shared_ptr<ModuleSkillBase> NormalBuffAbility::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleBossBuffSkill>(*this, clone, sort);
}

std::shared_ptr<ModuleSkillBase> ReturnSpellAbility::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleWoldBossSummonSkillBase>(*this, clone, sort);
}
