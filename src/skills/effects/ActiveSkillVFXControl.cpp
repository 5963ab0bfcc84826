#include "skills/effects/ActiveSkillVFXControl.h"

#include "battle/effects/ParticleManager.h"
#include "battle/phases/GameState.h"

void ActiveSkillVFXControl::OnStart() {
  if (GameState::Instance) GameState::Instance->PreparePhase.Add(this, &ActiveSkillVFXControl::Rearm);
}

void ActiveSkillVFXControl::ActivateSummonVFX() { ParticleManager::InstantiateParticle(prefabSummonObj, object()); }

void ActiveSkillVFXControl::ActivateCastleAuraVFX(Vec2 targetPosition) {
  ParticleManager::InstantiateParticle(prefabSummonObj, targetPosition);
}

void ActiveSkillVFXControl::ActivateSummonOnCastleVFX(Vec2 targetPosition) {
  ParticleManager::InstantiateParticle(prefabSummonOnCastle, targetPosition);
}

void ActiveSkillVFXControl::ActivateAuraAttackVFX() { ParticleManager::InstantiateParticle(prefabAuraAttackVFX, object()); }

bool ActiveSkillVFXControl::ActivateTakeDamageVFX(const Effect& takeDamageVFX) {
  return !takeDamageVFX || !ParticleManager::AreEffectsShown() || ParticleManager::InstantiateParticle(takeDamageVFX, object());
}

void ActiveSkillVFXControl::ActiveSkillVFXOnPosition(const Effect& effect, Vec2 targetPosition) {
  if (!isActivate_) isActivate_ = ParticleManager::InstantiateParticle(effect, targetPosition) != nullptr;
}

void SummonUnitVFXControl::ActivateAura(const Effect& prefabAuraObj) {
  if (!aura_) aura_ = ParticleManager::InstantiateParticle(prefabAuraObj, object());
}

void SummonUnitVFXControl::DeActivateAura() { ParticleManager::DestroyParticle(std::exchange(aura_, nullptr)); }
