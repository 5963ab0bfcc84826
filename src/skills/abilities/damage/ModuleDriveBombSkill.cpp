/*
 * Blows up beside the target: shows the blast, strikes with the melee bullet, then takes a
 * percentage of health from the attacker itself.
 */
#include "skills/abilities/damage/ModuleDriveBombSkill.h"

#include "battle/effects/ParticleManager.h"
#include "battle/field/UnitContracts.h"
#include "battle/units/IClone.h"
#include "definitions/abilities/DataAbilityAttack.h"
#include "skills/casting/ExtensionSkill.h"

ModuleDriveBombSkill::ModuleDriveBombSkill(const DataDriveBombAbility& ability, IClone& clone, int sort)
    : ModuleDamageSkill(ability, clone, sort), bomb_(ability) {}

void ModuleDriveBombSkill::CreateParticleDamage(DamageData hit) {
  if (!ExtensionSkill::IsAlive(TargetSkill())) {
    // A target that died meanwhile calls the attack off before any blast or self-damage.
    isResetCooldown_ = true;
    return;
  }
  ParticleManager::InstantiateParticle(bomb_.skillVFX, clone().object().Position());
  // Without a melee bullet the blast is only a picture.
  if (!bullet_ || !bullet_->isMelee) return;
  Strike(hit);
  if (ITakeDamaged* health = clone().takeDamaged(); health && bomb_.selfDamagePercentToHP > 0)
    health->UnitForcePercentDamaged(bomb_.selfDamagePercentToHP, true);
}
