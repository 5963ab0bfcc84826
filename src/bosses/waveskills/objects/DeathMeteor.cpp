#include "bosses/waveskills/objects/DeathMeteor.h"

#include <utility>

#include "app/helpers/IfPresent.h"
#include "app/sound/SoundControl.h"
#include "battle/damage/UnitUtility.h"
#include "battle/effects/ParticleManager.h"
#include "battle/effects/VFXController.h"
#include "battle/effects/VisualParticleController.h"
#include "battle/phases/GameState.h"
#include "definitions/abilities/DataBullet.h"
#include "engine/tween/Tween.h"

namespace {

constexpr Vec2 kFromTheSky{5, 7};
constexpr int kMostVictims = 30;
const Effect kWarning("bosses/meteor-warning");

}  // namespace

void DeathMeteor::Init(const DamageData& damageData, float radius) {
  SetIsActive(true);
  object().SetPosition(impactPos + kFromTheSky);
  GameState& phases = *GameState::Instance;
  for (Event<>* end : {&phases.LosePhase, &phases.VictoryPhase}) end->Add(this, &DeathMeteor::ReturnToPool);
  StartRoutine(Fall(damageData, radius));
}

Routine DeathMeteor::Fall(DamageData hit, float radius) {
  VFXController& effect = *object().Get<VFXController>();
  VisualParticleController& picture = *object().Get<VisualParticleController>();
  picture.ChangeSprite(look_.bulletSprite, look_.isFlipSprite);
  picture.SetRotate(look_.isRotate, look_.rotateSpeed);
  picture.SetVFX(effect, look_.bulletVFX);
  effect.OnBegin();
  effect.OnMoving();
  warning_ = ParticleManager::InstantiateParticle(kWarning, impactPos);
  IfPresent(&SoundControl::PlayAbilitySound, look_.bulletSound.startSound);

  const Tween flight = Tween::Move(object(), impactPos, airTimeTravel).SetEase(Ease::InOutCubic);
  while (flight.IsRunning()) co_await NextFrame();

  ParticleManager::DestroyParticle(std::exchange(warning_, nullptr));
  picture.ResetSprite();
  effect.OnGround();
  effect.OnExplode();
  UnitUtility::TakeDamageAround(hit, object(), radius, kMostVictims);
  IfPresent(&SoundControl::PlayAbilitySound, look_.bulletSound.hitSound);
  co_await Seconds(groundTimeTravel);
  ReturnToPool();
}

void DeathMeteor::ReturnToPool() {
  Tween::StopAll(object());
  ParticleManager::DestroyParticle(std::exchange(warning_, nullptr));
  WaveSkillObjPool::ReturnToPool();
  if (isNotPoolObj) object().Destroy();
}

DeathMeteor& AddDeathMeteor(Object& parent, const DataBullet& look) {
  const BuildScope building;
  auto& meteor = parent.AddChild<DeathMeteor>("Meteor", look);
  meteor.object().Add<VFXController>();
  meteor.object().Add<VisualParticleController>();
  return meteor;
}
