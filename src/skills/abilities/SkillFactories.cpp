// Which module runs which kind of ability. The definitions declare these, so that they need not know the modules.

#include "definitions/abilities/DataAbilityAttack.h"
#include "definitions/abilities/DataAbilityBuff.h"
#include "definitions/abilities/DataAbilitySummoned.h"
#include "definitions/abilities/SpecialAbilities.h"
#include "skills/abilities/ModuleBuffSkill.h"
#include "skills/abilities/ModuleDamageSkill.h"
#include "skills/abilities/ModuleSummonSkill.h"
#include "skills/abilities/castle/ModuleCastleBarrier.h"
#include "skills/abilities/castle/ModuleManaRegen.h"
#include "skills/abilities/castle/ModuleRepairCastleSkill.h"
#include "skills/abilities/control/ModuleForceDieLeaderAbility.h"
#include "skills/abilities/control/ModuleJumpWaveSkill.h"
#include "skills/abilities/control/ModuleStopSkillAbility.h"
#include "skills/abilities/control/ModuleSummonedCommandAbility.h"
#include "skills/abilities/damage/BountyAttacks.h"
#include "skills/abilities/damage/ModuleAuraDamageAbility.h"
#include "skills/abilities/damage/ModuleDriveBombSkill.h"
#include "skills/abilities/damage/ModuleWarhammerImpact.h"
#include "skills/abilities/status/ModuleAddProcAbility.h"
#include "skills/abilities/status/ModuleChainLightningAdd.h"
#include "skills/abilities/status/ModuleFrostbiteAbility.h"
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

std::shared_ptr<ModuleSkillBase> DataWarhammerImpactAbility::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleWarhammerImpact>(*this, clone, sort);
}

std::shared_ptr<ModuleSkillBase> DataAuraDamageAbility::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleAuraDamageAbility>(*this, clone, sort);
}

std::shared_ptr<ModuleSkillBase> DataBonusCoinATKAbility::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleBonusCoinATK>(*this, clone, sort);
}

std::shared_ptr<ModuleSkillBase> DataBonusCrystalAbility::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleBonusCrystal>(*this, clone, sort);
}

std::shared_ptr<ModuleSkillBase> DataAddProcAbility::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleAddProcAbility>(*this, clone, sort, AddedProc(proc, dataProcAbility));
}

std::shared_ptr<ModuleSkillBase> DataVirusAbility::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleVirusAbility>(*this, clone, sort);
}

std::shared_ptr<ModuleSkillBase> DataFrostbiteAbility::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleFrostbiteAbility>(*this, clone, sort);
}

std::shared_ptr<ModuleSkillBase> DataChainLightningAddAbility::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleChainLightningAdd>(*this, clone, sort, bonusAdd);
}

std::shared_ptr<ModuleSkillBase> DataCastleBarrierAbility::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleCastleBarrier>(*this, clone, sort);
}

std::shared_ptr<ModuleSkillBase> DataManaRegenAbility::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleManaRegen>(*this, clone, sort);
}

std::shared_ptr<ModuleSkillBase> DataDebuffStopSkillAbility::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleStopSkillAbility>(*this, clone, sort);
}

std::shared_ptr<ModuleSkillBase> DataSummonedCommandAbility::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleSummonedCommandAbility>(*this, clone, sort, duration);
}

std::shared_ptr<ModuleSkillBase> DataForceDieLeaderAbility::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleForceDieLeaderAbility>(*this, clone, sort);
}

std::shared_ptr<ModuleSkillBase> DataJumpWaveAbility::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleJumpWaveSkill>(*this, clone, sort);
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

std::shared_ptr<ModuleSkillBuildingBase> DataAddProcAbility::GetISkillBuilding() const {
  return std::make_shared<ModuleAddProcAbilityBuilding>(*this);
}
