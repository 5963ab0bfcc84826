#include "bosses/firedemon/AuraFlameDemon.h"

#include "battle/effects/ParticleManager.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/field/UnitContracts.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/units/IClone.h"
#include "definitions/bosses/DataFireDemon.h"

AuraFlameDemon::AuraFlameDemon(const FlameAura& aura, IClone& demon) : aura_(aura), demon_(&demon) {}

Routine AuraFlameDemon::LoopAura() {
  co_await Seconds(aura_.rateTime);
  while (!demon_->StatsUnitController()->IsUnitDie()) {
    AuraCore();
    co_await Seconds(aura_.rateTime);
  }
}

void AuraFlameDemon::AuraCore() const {
  const Vec2 feet = object().Position();
  ParticleManager::InstantiateParticle(aura_.burnVFX, feet);
  const UnitList foes = CollectDataAllUnit::Instance->GetListTargetSummonedByTag(demon_->UnitTag());
  for (StatsUnitController* foe : CollectDataAllUnit::NearTarget(foes, feet, aura_.range)) {
    if (ITakeDamaged* victim = foe->takeDamaged()) victim->UnitForcePercentDamaged(aura_.percentDamage, /*killByUnit=*/true);
  }
}
