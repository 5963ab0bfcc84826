#include "skills/abilities/ModuleLastingSkill.h"

#include "battle/effects/ParticleManager.h"
#include "battle/units/IClone.h"

void ModuleLastingSkill::Init() {
  ModuleSkillBase::Init();
  TakeEffect();
}

void ModuleLastingSkill::CastingSkill(bool /*isManualActiveSkill*/) {
  ParticleManager::InstantiateParticle(Effect("skills/enchant"), clone().object());
}
