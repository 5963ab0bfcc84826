#include "skills/effects/AuraVFXControl.h"

#include <algorithm>

#include "battle/effects/ParticleManager.h"

namespace {

// The foot of the castle.
constexpr Vec2 kCastleAuraPlace{-3, -3.2f};

}  // namespace

bool AuraVFXControl::Register(const Effect& effect) {
  if (isActivate_ || !effect) return false;
  if (AuraControlMaster::Instance) AuraControlMaster::Instance->AddAuraControl(*this);
  std::erase_if(auras_, [](const Ref<Object>& aura) { return !aura; });
  return true;
}

void AuraVFXControl::Activate(const Effect& effect, float duration) {
  Object* aura = Register(effect) ? ParticleManager::InstantiateParticle(effect, object()) : nullptr;
  if (!aura) return;
  auras_.emplace_back(aura);
  isActivate_ = duration == kUntilRemoved;
  if (!isActivate_) ParticleManager::DestroyParticle(aura, duration);
}

// The effect plays once, so it keeps no later repair from showing.
void AuraVFXControl::ActivateCastleHealAura() {
  if (Register(prefabAuraObj)) auras_.emplace_back(ParticleManager::InstantiateParticle(prefabAuraObj, kCastleAuraPlace));
}

void AuraVFXControl::DeActivateAura() {
  for (Object* aura : std::exchange(auras_, {})) ParticleManager::DestroyParticle(aura);
  isActivate_ = false;
}

void AuraControlMaster::ClearAura() {
  for (AuraVFXControl* control : std::exchange(auraControlList, {}))
    if (control) control->DeActivateAura();
}
