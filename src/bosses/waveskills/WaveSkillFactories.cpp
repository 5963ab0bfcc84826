#include <memory>

#include "bosses/waveskills/DamagingWaveSkills.h"
#include "bosses/waveskills/ModuleWaveSkillBase.h"
#include "bosses/waveskills/ReinforcingWaveSkills.h"
#include "definitions/waves/DataTypeWaveSkill.h"

// Which module runs which kind of wave skill.

using Module = std::unique_ptr<ModuleWaveSkillBase>;

Module DataTypeWaveSkillArrowProjectile::GetModuleSkill(const WaveSkillHost& host) const {
  return std::make_unique<ModuleArrowProjectile>(*this, host);
}
Module DataTypeWaveSkillBombCurse::GetModuleSkill(const WaveSkillHost& host) const {
  return std::make_unique<ModuleBombCurse>(*this, host);
}
Module DataTypeWaveSkillDevastating::GetModuleSkill(const WaveSkillHost& host) const {
  return std::make_unique<ModuleDevastating>(*this, host);
}
Module DataTypeWaveSkillColdFeet::GetModuleSkill(const WaveSkillHost& host) const { return std::make_unique<ModuleColdFeet>(*this, host); }
Module DataTypeWaveSkillFieldOverTime::GetModuleSkill(const WaveSkillHost& host) const {
  return std::make_unique<ModuleFieldOverTime>(*this, host);
}
Module DataTypeWaveSkillMeteor::GetModuleSkill(const WaveSkillHost& host) const { return std::make_unique<ModuleMeteor>(*this, host); }
Module DataTypeWaveSkillSummon::GetModuleSkill(const WaveSkillHost& host) const { return std::make_unique<ModuleSummon>(*this, host); }
Module DataTypeWaveSkillTrap::GetModuleSkill(const WaveSkillHost& host) const { return std::make_unique<ModuleTrap>(*this, host); }
Module DataTypeWaveSkillBuff::GetModuleSkill(const WaveSkillHost& host) const { return std::make_unique<ModuleWaveSkillBuff>(*this, host); }
Module DataTypeWaveSkillMoreMonster::GetModuleSkill(const WaveSkillHost& host) const {
  return std::make_unique<ModuleExtraMonster>(*this, host);
}
Module DataTypeWaveSkillExtraBoss::GetModuleSkill(const WaveSkillHost& host) const {
  return std::make_unique<ModuleDoubleBoss>(*this, host);
}
