#include "bosses/unit/BossEffects.h"

#include <utility>

#include "battle/effects/ParticleManager.h"
#include "engine/figures/SkeletonAnimation.h"
#include "engine/particles/ParticleSystem.h"

Ref<Object> BossEffects::AddPoint(std::string bone, Vec2 offset) {
  figure_ = object().GetInChildren<SkeletonAnimation>();
  const Ref<Object> point = &object().AddChild(bone);
  points_.push_back({std::move(bone), offset, point});
  return point;
}

void BossEffects::OnUpdate() {
  for (const auto& [bone, offset, point] : points_) {
    if (const std::optional<Transform> place = figure_->BoneTransform(bone)) point->localPosition = place->Point(offset);
  }
}

Ref<Object> BossEffects::Show(const Effect& effect, Object& point) {
  Object* shown = ParticleManager::InstantiateParticle(effect, point);
  if (shown) shown->Get<ParticleSystem>()->StartTrails();
  return shown;
}

void BossEffects::Hide(Ref<Object>& effect) { ParticleManager::DestroyParticle(std::exchange(effect, nullptr)); }

void BossEffects::Switch(Ref<Object>& shown, bool isOn, const Effect& effect, Object& point) {
  Hide(shown);
  if (isOn) shown = Show(effect, point);
}
