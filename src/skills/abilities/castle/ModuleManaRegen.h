#pragma once

#include "skills/abilities/ModuleLastingSkill.h"

class DataManaRegenAbility;

// What the ability adds to the mana's regeneration, in percent. It grows a little with its unit's level.
float ManaRegenBonus(const DataManaRegenAbility& ability, float level);

class ModuleManaRegen : public ModuleLastingSkill {
 public:
  ModuleManaRegen(const DataManaRegenAbility& ability, IClone& clone, int sort);

 private:
  void TakeEffect() override;
  void Withdraw() override { SetShare(0); }
  void SetShare(float percent) const;

  const DataManaRegenAbility& regen_;
};
