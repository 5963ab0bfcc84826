#include "bosses/waveskills/objects/WaveSkillObjPool.h"

#include "app/helpers/IfPresent.h"
#include "app/sound/SoundControl.h"
#include "battle/effects/VFXController.h"
#include "battle/effects/VisualParticleController.h"
#include "battle/phases/GameState.h"
#include "definitions/abilities/DataBullet.h"
#include "engine/core/Event.h"
#include "engine/tween/Tween.h"

void WaveSkillObjPool::OnCreate() {
  effect_ = &object().Add<VFXController>();
  picture_ = &object().Add<VisualParticleController>();
  GameState& phases = *GameState::Instance;
  for (Event<>* end : {&phases.LosePhase, &phases.VictoryPhase}) end->Add(this, &WaveSkillObjPool::ReturnToPool);
}

void WaveSkillObjPool::Appear() {
  const DataBullet& bullet = look_;
  object().SetActive(true);
  picture_->ChangeSprite(bullet.bulletSprite, bullet.isFlipSprite);
  picture_->SetRotate(bullet.isRotate, bullet.rotateSpeed);
  picture_->SetVFX(*effect_, bullet.bulletVFX);
  effect_->OnBegin();
  effect_->OnMoving();
  IfPresent(&SoundControl::PlayAbilitySound, bullet.bulletSound.startSound);
}

void WaveSkillObjPool::Strike() {
  picture_->ResetSprite();
  effect_->OnGround();
  effect_->OnExplode();
  IfPresent(&SoundControl::PlayAbilitySound, look_.bulletSound.hitSound);
}

void WaveSkillObjPool::ReturnToPool() {
  Tween::StopAll(object());
  object().SetActive(false);
}
