#pragma once

#include "battle/damage/UnitUtility.h"
#include "definitions/abilities/DataTypeBullet.h"
#include "skills/casting/ModuleSkillBase.h"

class Aim;
class SkeletonWeaponControl;

// Every ability that hits, from a goblin's club to a falling star. It makes one hit from the unit's damage and the skill's status
// effects, and delivers it by hand or sends it off with a bullet.
class ModuleDamageSkill : public ModuleSkillBase {
 public:
  ModuleDamageSkill(const DataAbility& ability, IClone& clone, int sort);

  void CastingSkill(bool isManualActiveSkill) override;

  float SkillDamage() const;
  // The hit that the skill would deal now.
  DamageData MyDamageData() const;

 protected:
  void SkillStart() override;
  void SkillExecute() override;
  // Sends the hit on its way.
  virtual void CreateParticleDamage(DamageData hit);

  // For a melee bullet: at the target, or at those around the unit that `index` picks.
  void Strike(DamageData& hit, int index = UnitUtility::kEveryone) const;
  void Shoot(const DataTypeBullet& bullet, DamageData hit) const;

  const std::optional<DataTypeBullet> bullet_;

 private:
  void ExecuteDamageSkill();
  void ItemAbilityDoubleAction();

  Ref<Aim> aim_;
  Ref<SkeletonWeaponControl> weapon_;
};
