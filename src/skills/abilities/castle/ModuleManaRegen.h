#pragma once

#include "skills/abilities/ModuleLastingSkill.h"

class DataManaRegenAbility;

class ModuleManaRegen : public ModuleLastingSkill {
 public:
  ModuleManaRegen(const DataManaRegenAbility& ability, IClone& clone, int sort);

 private:
  void TakeEffect() override;
  void Withdraw() override { SetShare(0); }
  void SetShare(float percent) const;

  const DataManaRegenAbility& regen_;
};
