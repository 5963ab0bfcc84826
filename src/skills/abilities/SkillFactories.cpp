// Which module runs which kind of ability. The definitions declare these, so that they need not know the modules.

#include "definitions/abilities/DataAbilityAttack.h"
#include "definitions/abilities/DataAbilityBuff.h"
#include "definitions/abilities/DataAbilitySummoned.h"
#include "definitions/abilities/SpecialAbilities.h"
#include "skills/abilities/ModuleBuffSkill.h"
#include "skills/abilities/ModuleDamageSkill.h"
#include "skills/abilities/ModuleDriveBombSkill.h"
#include "skills/abilities/ModuleRepairCastleSkill.h"
#include "skills/abilities/ModuleSummonSkill.h"
#include "skills/buildings/BuildingBuff.h"
#include "skills/buildings/BuildingSummonSkill.h"
#include "skills/buildings/FlagUniqueSkills.h"

std::shared_ptr<ModuleSkillBase> DataAbilityAttack::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleDamageSkill>(*this, clone, sort);
}

std::shared_ptr<ModuleSkillBase> DataDriveBombAbility::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleDriveBombSkill>(*this, clone, sort);
}

std::shared_ptr<ModuleSkillBase> DataAbilityBuff::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleBuffSkill>(*this, clone, sort);
}

std::shared_ptr<ModuleSkillBase> DataQuickPlayCriRateBuff::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleQuickPlaySkill>(*this, clone, sort);
}

std::shared_ptr<ModuleSkillBase> DataChronoAbility::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleChronoSkill>(*this, clone, sort);
}

std::shared_ptr<ModuleSkillBase> DataAbilitySummoned::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleSummonSkill>(*this, clone, sort);
}

std::shared_ptr<ModuleSkillBase> DataRepairCastleAbility::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleRepairCastleSkill>(*this, clone, sort);
}

// --- On buildings

std::shared_ptr<ModuleSkillBuildingBase> DataAbilityBuff::GetISkillBuilding() const { return std::make_shared<BuildingBuff>(*this); }

std::shared_ptr<ModuleSkillBuildingBase> DataAbilitySummoned::GetISkillBuilding() const {
  return std::make_shared<BuildingSummonSkill>(*this);
}

std::shared_ptr<ModuleSkillBuildingBase> DataFrozenAbility::GetISkillBuilding() const {
  return std::make_shared<FlagUniqueSkillFrozen>(*this);
}

std::shared_ptr<ModuleSkillBuildingBase> DataBloodLordAbility::GetISkillBuilding() const {
  return std::make_shared<FlagUniqueSkillBloodLord>(*this);
}
