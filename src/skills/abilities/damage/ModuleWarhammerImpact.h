#pragma once

#include "skills/abilities/ModuleDamageSkill.h"

class DataWarhammerImpactAbility;

// A blow on the ground that runs along the road in three stunning shocks. Its unit does nothing else until the last has died down.
class ModuleWarhammerImpact : public ModuleDamageSkill {
 public:
  static constexpr int kShocks = 3;
  static constexpr DataTypeProc kStun{ProcAttack::Stun, 30, 2.5f};

  ModuleWarhammerImpact(const DataWarhammerImpactAbility& ability, IClone& clone, int sort);

  Routine CallBackFromMyControllerRoutine() override;

 private:
  void SkillExecute() override;
  void CreateParticleDamage(DamageData hit) override;

  const DataWarhammerImpactAbility& hammer_;
  DamageData finalDamageData_;
};
