#include "skills/effects/AuraVFXControl.h"

#include <algorithm>

#include "battle/effects/ParticleManager.h"
#include "definitions/abilities/DataTypeBuff.h"

namespace {

// From the gate of the player's castle.
constexpr Vec2 kCastleFoot{-2, -1};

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
  isActivate_ = duration == kWholeBattle;
  if (!isActivate_) ParticleManager::DestroyParticle(aura, duration);
}

// The effect plays once, so it keeps no later repair from showing.
void AuraVFXControl::ActivateCastleHealAura(Vec2 gate, UnitTag side) {
  const Vec2 foot = gate + kCastleFoot * Vec2{side == UnitTag::Player ? 1.f : -1.f, 1};
  if (Register(prefabAuraObj)) auras_.emplace_back(ParticleManager::InstantiateParticle(prefabAuraObj, foot));
}

void AuraVFXControl::DeActivateAura() {
  for (Object* aura : std::exchange(auras_, {})) ParticleManager::DestroyParticle(aura);
  isActivate_ = false;
}

void AuraControlMaster::ClearAura() {
  for (AuraVFXControl* control : std::exchange(auraControlList, {}))
    if (control) control->DeActivateAura();
}
