#include "skills/effects/ActiveSkillVFXControl.h"

#include "battle/effects/ParticleManager.h"
#include "battle/phases/GameState.h"
#include "battle/units/CloneDataTownArcherUnit.h"
#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/towers/TowerCollectorControl.h"

namespace {

void ShowOnTowers(const Effect& effect) {
  const TowerCollectorControl* towers = TowerCollectorControl::Instance;
  if (!towers) return;
  for (const auto& button : towers->castleSlotButtons)
    if (button && button->IsUnlocked()) ParticleManager::InstantiateParticle(effect, button->object().Position());
}

void ShowOnTownArchers(const Effect& effect) {
  const TownArchersCollectorControl* archers = TownArchersCollectorControl::Instance;
  if (!archers) return;
  for (const CloneDataTownArcherUnit* archer : archers->townArcherList)
    if (archer) ParticleManager::InstantiateParticle(effect, archer->object().Position());
}

}  // namespace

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

void ActiveSkillVFXControl::ActivateTakeDamageVFX(const Effect& takeDamageVFX) {
  ParticleManager::InstantiateParticle(takeDamageVFX, object());
}

void ActiveSkillVFXControl::ActiveStopSkillVFX(const Effect& effect, BuffTargetGroup buffTargetGroup) {
  if (isActivate_ || !effect) return;
  if (buffTargetGroup == BuffTargetGroup::Tower) ShowOnTowers(effect);
  if (buffTargetGroup == BuffTargetGroup::TownArcher) ShowOnTownArchers(effect);
  isActivate_ = true;
}

void ActiveSkillVFXControl::ActiveSkillVFXOnPosition(const Effect& effect, Vec2 targetPosition) {
  if (!isActivate_) isActivate_ = ParticleManager::InstantiateParticle(effect, targetPosition) != nullptr;
}

void SummonUnitVFXControl::ActivateAura(const Effect& prefabAuraObj) {
  if (!aura_) aura_ = ParticleManager::InstantiateParticle(prefabAuraObj, object());
}

void SummonUnitVFXControl::DeActivateAura() { ParticleManager::DestroyParticle(std::exchange(aura_, nullptr)); }
