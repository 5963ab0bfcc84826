/*
 * Casts a damage aura once and keeps it going as a routine. CastingSkill sets isActive_, which
 * nothing sets back, then starts the routine and lights the glow if the unit has an aura control.
 * The routine strikes around the unit, waits aura_.rate seconds, and goes on until IsStillInForce
 * turns false.
 */
#include "skills/abilities/damage/ModuleAuraDamageAbility.h"

#include <algorithm>

#include "battle/damage/UnitUtility.h"
#include "battle/phases/GameState.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/units/IClone.h"
#include "definitions/abilities/SpecialAbilities.h"
#include "skills/casting/ISkillControl.h"
#include "skills/effects/AuraVFXControl.h"

ModuleAuraDamageAbility::ModuleAuraDamageAbility(const DataAuraDamageAbility& ability, IClone& clone, int sort)
    : ModuleDamageSkill(ability, clone, sort), aura_(ability) {}

void ModuleAuraDamageAbility::CastingSkill(bool /*isManualActiveSkill*/) {
  if (!GameState::IsPlaying() || !IsReady()) return;
  isActive_ = true;
  StartMyRoutine();
  if (AuraVFXControl* glow = clone().AuraVFXControl()) {
    glow->prefabAuraObj = aura_.skillVFX;
    glow->ActivateAura(kWholeBattle);
  }
}

Routine ModuleAuraDamageAbility::CallBackFromMyControllerRoutine() {
  while (IsStillInForce()) {
    // The damage is asked for anew at each pulse.
    UnitUtility::TakeDamageAround(MyDamageData(), clone().object(), aura_.radius, kMostTargets - 1);
    co_await Seconds(aura_.rate);
  }
}

// Looks for this very module among its controller's skills, so the routine of a replaced module
// ends.
bool ModuleAuraDamageAbility::IsStillInForce() const {
  const auto isMe = [this](const std::shared_ptr<ISkill>& skill) { return skill.get() == this; };
  return GameState::IsPlaying() && !statsUnitController()->IsUnitDie() && std::ranges::any_of(MyController()->MySkills(), isMe);
}
