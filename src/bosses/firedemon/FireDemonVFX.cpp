#include "bosses/firedemon/FireDemonVFX.h"

#include <utility>

#include "app/helpers/IfPresent.h"
#include "app/sound/SoundControl.h"
#include "battle/camera/CameraControl.h"
#include "battle/effects/ParticleManager.h"
#include "definitions/bosses/DataFireDemon.h"
#include "engine/particles/ParticleSystem.h"

namespace {

void Quake(float strength) { IfPresent(&CameraControl::Shake, strength, 0.8f); }

}  // namespace

void FireDemonVFX::OnStart() {
  feet_ = &object().AddChild("Feet");
  body_ = AddPoint("torso", {0, 120});
  weapon_ = AddPoint("weapon", {0, 220});
  head_ = AddPoint("head", {26, 22});
  chest_ = AddPoint("chest", {0, -30});
  bodyFire_ = Show(effects_.bodyFire, *body_);
  weaponFire_ = Show(effects_.weaponFire, *weapon_);
  for (const char* leg : {"legN", "legF"}) smallFires_.push_back(Show(effects_.legFire, *AddPoint(leg, {10, -104})));
}

void FireDemonVFX::SetWeaponTrail(bool active) {
  constexpr float kFollowThrough = 0.4f;
  if (!active) return ParticleManager::DestroyParticle(weaponTrail_, kFollowThrough);
  Switch(weaponTrail_, true, effects_.weaponTrail, *weapon_);
}

void FireDemonVFX::SetWeaponTrail2(bool active) {
  ClearTrail();
  if (active) {
    StartRoutine(Charge());
  } else {
    Quake(0.25f);
  }
}

Routine FireDemonVFX::Charge() {
  chargeWarning_ = Show(effects_.chargeWarning, *feet_);
  co_await Seconds(0.3f);
  weaponAura_ = Show(effects_.weaponAura, *weapon_);
  StokeWeapon(true);
  co_await Seconds(0.6f);
  weaponTrail_ = Show(effects_.weaponTrail2, *weapon_);
}

void FireDemonVFX::StokeWeapon(bool isStoked) {
  if (!weaponFire_) return;
  ParticleSystem& fire = *weaponFire_->Get<ParticleSystem>();
  fire.particleScale = isStoked ? 1.35f : 1;
  fire.emissionRate = isStoked ? 1.8f : 1;
}

void FireDemonVFX::SetMeteorCall(bool active) { Switch(meteorCall_, active, effects_.meteorCall, *weapon_); }

void FireDemonVFX::SetPowerful() { StartRoutine(Rage()); }

Routine FireDemonVFX::Rage() {
  co_await Seconds(0.75f);
  Show(effects_.roar, *body_);
  Quake(0.2f);
  if (std::exchange(isPowerful_, true)) co_return;
  Switch(bodyFire_, true, effects_.powerfulBodyFire, *body_);
  smallFires_.push_back(Show(effects_.eyeFire, *head_));
  smallFires_.push_back(Show(effects_.chestFire, *chest_));
  smallFires_.push_back(Show(effects_.weaponFireExtra, *weapon_));
}

void FireDemonVFX::SetGroundSmoke() {
  ParticleManager::InstantiateParticle(effects_.groundSmoke, object().Position());
  IfPresent(&SoundControl::PlayAbilitySound, effects_.landingSound);
  Quake(0.12f);
}

void FireDemonVFX::ClearTrail() {
  StopAllRoutines();
  for (Ref<Object>* effect : {&weaponTrail_, &weaponAura_, &chargeWarning_, &meteorCall_}) Hide(*effect);
  StokeWeapon(false);
}

void FireDemonVFX::ClearVFX() {
  ClearTrail();
  if (body_) StartRoutine(BurnOut());
}

Routine FireDemonVFX::BurnOut() {
  Hide(bodyFire_);
  co_await Seconds(0.6f);
  Hide(weaponFire_);
  for (Ref<Object>& fire : smallFires_) Hide(fire);
  co_await Seconds(0.2f);
  Show(effects_.dead, *body_);
  co_await Seconds(1.15f);
  SetGroundSmoke();
}
