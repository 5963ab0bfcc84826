#pragma once

#include "skills/abilities/ModuleLastingSkill.h"

class DataMaxCrystalAbility;

// Lets the player hold more crystals while its unit is on the castle. It takes effect between battles, and a unit that falls keeps it.
class ModuleMaxCrystal : public ModuleLastingSkill {
 public:
  ModuleMaxCrystal(const DataMaxCrystalAbility& ability, IClone& clone, int sort);

 private:
  void TakeEffect() override;
  void Withdraw() override;

  const DataMaxCrystalAbility& jar_;
};
