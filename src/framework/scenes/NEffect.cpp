/*
 * Attaches a particle effect to a given object and ends it after its computed life. DeployEffect
 * creates the particles at once, then a routine waits for the delay, tints them and sets up the
 * callback and the destruction. Loading a scene stops the routines still waiting.
 */
#include "framework/scenes/NEffect.h"

#include "engine/core/Scenes.h"
#include "engine/particles/ParticleSystem.h"
#include "framework/time/QxTime.h"

namespace {

float LifeOf(const ParticleEffect& effect) {
  float life = Time::kStep;
  // The longest emitter decides: a delayRange.y of 0.5 and a lifeRange.y of 2 give 2.5.
  for (const Emitter& emitter : effect.emitters) life = std::max(life, emitter.delayRange.y + emitter.lifeRange.y);
  return life;
}

}  // namespace

void NEffect::OnCreate() {
  if (Instance) return object().Destroy();
  Instance = this;
  Scenes::KeepAcrossScenes(object());
  Scenes::Loaded().Add(this, [this](const std::string&) { StopAllRoutines(); });
}

Object* NEffect::DeployEffect(const NEffectData& data) {
  const std::array paths{&SmallExplosion, &GroundExplosion, &FireLoop};
  const auto index = static_cast<size_t>(data.effectTypeName);
  const ParticleEffect* effect = index < paths.size() ? ParticleEffect::Load(*paths[index]) : nullptr;
  if (!effect) return nullptr;
  auto& particles = data.transform->AddChild<ParticleSystem>(EnumName(data.effectTypeName), *effect);
  particles.staysUntilStopped = true;
  StartRoutine(Deploy(&particles, LifeOf(*effect), data));
  return &particles.object();
}

// Takes its arguments by value, because it goes on after DeployEffect has returned.
Routine NEffect::Deploy(Ref<ParticleSystem> particles, float life, NEffectData data) {
  co_await Seconds(data.delay);
  // The particles may have been destroyed with their parent during the delay.
  if (!particles) co_return;
  if (data.color != NEffectData::kOwnColor) particles->color = data.color;
  if (data.loop) co_return;
  if (data.callback) QxTime::Add(Qx::VoidDelegate(data.callback, "NEffect"), life, 1);
  particles->object().DestroyAfter(life);
}
