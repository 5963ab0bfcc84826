/*
 * Splits one blow in two: a bullet that carries the stun without damage, and a routine that deals
 * the damage in shocks along the road. The hit passes from one to the other through
 * finalDamageData_.
 */
#include "skills/abilities/damage/ModuleWarhammerImpact.h"

#include "battle/damage/UnitUtility.h"
#include "battle/effects/ParticleManager.h"
#include "battle/units/IClone.h"
#include "definitions/abilities/SpecialAbilities.h"

ModuleWarhammerImpact::ModuleWarhammerImpact(const DataWarhammerImpactAbility& ability, IClone& clone, int sort)
    : ModuleDamageSkill(ability, clone, sort), hammer_(ability) {}

void ModuleWarhammerImpact::SkillExecute() {
  ModuleDamageSkill::SkillExecute();
  // Set after the base call, so Working stands until the routine ends.
  state_ = StateSkill::Working;
}

void ModuleWarhammerImpact::CreateParticleDamage(DamageData hit) {
  currentProc_.push_back(kStun);
  hit.listDataProc.push_back(kStun);
  // Must be kept before the damage is set to 0 for the bullet.
  finalDamageData_ = hit;
  StartMyRoutine();

  // A bullet only carries the status effects ahead.
  hit.damage_value = 0;
  if (bullet_) Shoot(*bullet_, std::move(hit));
}

Routine ModuleWarhammerImpact::CallBackFromMyControllerRoutine() {
  constexpr int kMoreTargets = 5;
  constexpr float kSecondsApart = 0.7f;
  const DamageData hit = finalDamageData_;
  // A range of 6 gives steps of 2: shocks at 0, 2 and 4, towards the other side.
  const float step = (hit.attackerTag == UnitTag::Player ? hammer_.range : -hammer_.range) / kShocks;
  Vec2 place = clone().object().Position();
  for (int shock = 0; shock < kShocks; ++shock, place.x += step) {
    UnitUtility::TakeDamageAround(hit, place, hammer_.radius, kMoreTargets);
    ParticleManager::InstantiateParticle(Effect("skills/knock"), place);
    if (shock > 0) PlayAbilitySound();
    co_await Seconds(kSecondsApart);
  }
  state_ = StateSkill::End;
}
