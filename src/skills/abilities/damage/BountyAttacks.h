#pragma once

#include "skills/abilities/ModuleDamageSkill.h"

class DataBonusCoinATKAbility;
class DataBonusCrystalAbility;

// Attacks that now and then pay their player, except in a fight against another one.

// May shake a share of its target's coins loose. The dice are rolled when the shot leaves.
class ModuleBonusCoinATK : public ModuleDamageSkill {
 public:
  ModuleBonusCoinATK(const DataBonusCoinATKAbility& ability, IClone& clone, int sort);

 private:
  void CreateParticleDamage(DamageData hit) override;
  void AddBonusCoin(int coinsOfTarget) const;

  const DataBonusCoinATKAbility& bounty_;
};

// May find crystals on whom it has felled by hand; more of them at a high level.
class ModuleBonusCrystal : public ModuleDamageSkill {
 public:
  ModuleBonusCrystal(const DataBonusCrystalAbility& ability, IClone& clone, int sort);

 private:
  void CreateParticleDamage(DamageData hit) override;
  void AddBonusCrystal() const;

  const DataBonusCrystalAbility& bounty_;
};
