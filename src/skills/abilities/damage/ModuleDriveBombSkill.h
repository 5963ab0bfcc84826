#pragma once

#include "skills/abilities/ModuleDamageSkill.h"

class DataDriveBombAbility;

// A melee attack that hurts, and usually kills, the one who makes it.
class ModuleDriveBombSkill : public ModuleDamageSkill {
 public:
  ModuleDriveBombSkill(const DataDriveBombAbility& ability, IClone& clone, int sort);

 private:
  void CreateParticleDamage(DamageData hit) override;

  const DataDriveBombAbility& bomb_;
};
