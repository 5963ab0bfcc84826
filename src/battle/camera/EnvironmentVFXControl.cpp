#include "battle/camera/EnvironmentVFXControl.h"

#include "battle/effects/ParticleManager.h"

namespace {

void SetEachActive(const std::vector<Ref<Object>>& objects, bool active) {
  for (Object* object : objects) object->SetActive(active);
}

}  // namespace

void EnvironmentVFXControl::OnStart() {
  LeavesActive(ParticleManager::AreEffectsShown());
  FireActive(ParticleManager::AreEffectsShown());
}

void EnvironmentVFXControl::CloudActive(bool active) const { SetEachActive(cloud, active); }

void EnvironmentVFXControl::LeavesActive(bool active) const { leaves->SetActive(active); }

void EnvironmentVFXControl::FireActive(bool active) const {
  SetEachActive(fireVFX, active);
  SetEachActive(fireSprite, !active);
}
