#include "bosses/waveskills/components/WaveSkillBase.h"

void WaveSkillBase::Register() {
  if (module_) module_->Dismiss();
  module_ = Settings().GetModuleSkill({*this, currentWave});
  module_->Register();
}

ModuleWaveSkillBase& WaveSkillBase::Module() {
  if (!module_) Register();
  return *module_;
}
