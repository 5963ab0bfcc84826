/*
 * Shows a weapon effect on a child object that follows a bone in every frame. SetNotHide starts
 * Show, which waits before it creates the child, and SetHide waits equally long before it removes
 * it. ClearWeapon cancels both waits, and also runs at EndPhase.
 */
#include "battle/figures/SkeletonWeaponControl.h"

#include "battle/effects/ParticleManager.h"
#include "battle/phases/GameState.h"
#include "engine/figures/SkeletonAnimation.h"

void SkeletonWeaponControl::SetNotHide(const SkeletonWeaponData& weapon) {
  if (!weapon.effect) return;
  if (GameState::Instance) GameState::Instance->EndPhase.Add(this, &SkeletonWeaponControl::ClearWeapon);
  // Must come before the new data is stored, or a Show still running would carry on with it.
  ClearWeapon();
  weaponData_ = weapon;
  waitCoroutine_ = StartRoutine(Show());
}

void SkeletonWeaponControl::SetHide() {
  if (weaponData_.effect && IsRunning()) hideCall_ = After(weaponData_.waitTime, [this] { ClearWeapon(); });
}

void SkeletonWeaponControl::ClearWeapon() {
  // Stopped before the child goes, because the loop in Show writes to newWeapon_ in every frame.
  waitCoroutine_.Stop();
  hideCall_.Stop();
  if (newWeapon_) newWeapon_->Destroy();
  newWeapon_ = nullptr;
}

Routine SkeletonWeaponControl::Show() {
  co_await Seconds(weaponData_.waitTime);
  newWeapon_ = &object().AddChild("Weapon");
  FollowBones();
  if (!ParticleManager::InstantiateParticle(weaponData_.effect, *newWeapon_)) co_return;
  for (;;) {
    co_await NextFrame();
    FollowBones();
  }
}

void SkeletonWeaponControl::FollowBones() {
  auto* skeleton = object().Get<SkeletonAnimation>();
  const std::optional<Transform> hand = skeleton ? skeleton->BoneTransform(weaponData_.weaponBoneName) : std::nullopt;
  if (!hand) return;
  newWeapon_->localPosition = hand->origin + weaponData_.positionOffset;
  newWeapon_->localRotation = skeleton->BoneTransform(weaponData_.headBoneName).value_or(*hand).xAxis.Angle();
}
