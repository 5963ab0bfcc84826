#include "battle/effects/VFXController.h"

#include "battle/effects/ParticleManager.h"
#include "engine/particles/ParticleSystem.h"

Object* VFXController::Init(const Effect& bulletVFX) {
  ClearParticleObj();
  Object* effect = ParticleManager::InstantiateParticle(bulletVFX, object());
  if (!effect) return nullptr;
  current_ = effect->Get<ParticleSystem>();
  current_->staysUntilStopped = true;
  return effect;
}

void VFXController::ClearParticleObj() {
  if (current_) current_->Stop();
  current_ = nullptr;
}

void VFXController::OnMoving() {
  if (current_) current_->StartTrails();
  Play("move");
}

void VFXController::OnGround() {
  if (current_) current_->StopEmitting();
  Play("ground");
}

void VFXController::Play(std::string_view stage) {
  if (current_) current_->Play(stage);
}
