#pragma once

#include "skills/abilities/ModuleDamageSkill.h"

class DataAuraDamageAbility;

// Hurts the enemies around its unit, again and again, for the rest of the battle. It begins without animation, cost or cooldown.
class ModuleAuraDamageAbility : public ModuleDamageSkill {
 public:
  static constexpr int kMostTargets = 11;

  ModuleAuraDamageAbility(const DataAuraDamageAbility& ability, IClone& clone, int sort);

  bool IsReady() override { return !isActive_ && ModuleDamageSkill::IsReady(); }
  void CastingSkill(bool isManualActiveSkill) override;
  Routine CallBackFromMyControllerRoutine() override;

 private:
  // A unit that is set up anew has another module, with an aura of its own.
  bool IsStillInForce() const;

  const DataAuraDamageAbility& aura_;
  bool isActive_ = false;
};
