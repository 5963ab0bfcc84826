#include "bosses/waveskills/objects/DeathMeteor.h"

#include <utility>

#include "battle/damage/UnitUtility.h"
#include "battle/effects/ParticleManager.h"
#include "engine/tween/Tween.h"

namespace {

constexpr Vec2 kFromTheSky{5, 7};
constexpr int kMostStruck = 30;
const Effect kWarning("bosses/meteor-warning");

}  // namespace

void DeathMeteor::Init(const DamageData& damageData, float radius) {
  object().SetPosition(impactPos + kFromTheSky);
  object().localScale = {radius, radius};
  Appear();
  StartRoutine(Fall(damageData, radius));
}

Routine DeathMeteor::Fall(DamageData hit, float radius) {
  warning_ = ParticleManager::InstantiateParticle(kWarning, impactPos);

  const Tween flight = Tween::Move(object(), impactPos, airTimeTravel).SetEase(Ease::InOutCubic);
  while (flight.IsRunning()) co_await NextFrame();

  ParticleManager::DestroyParticle(std::exchange(warning_, nullptr));
  Strike();
  UnitUtility::TakeDamageAround(hit, object(), radius, kMostStruck);
  co_await Seconds(groundTimeTravel);
  ReturnToPool();
}

void DeathMeteor::ReturnToPool() {
  ParticleManager::DestroyParticle(std::exchange(warning_, nullptr));
  WaveSkillObjPool::ReturnToPool();
  if (isNotPoolObj) object().Destroy();
}
