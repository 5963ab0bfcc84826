#pragma once

#include "skills/abilities/ModuleDamageSkill.h"

class ModifyTownArcherArrow;

// A town archer's shot. It passes through the archer's arrow kind, and leaves the bow even when its target has just died.
class ModuleSkillTownArcher : public ModuleDamageSkill {
 public:
  using ModuleDamageSkill::ModuleDamageSkill;

  void Init() override;

 private:
  void CreateParticleDamage(DamageData hit) override;
  // There are twenty of them: the sound of the arrows is enough.
  void PlayAbilitySound() const override {}

  Ref<ModifyTownArcherArrow> arrows_;
};
