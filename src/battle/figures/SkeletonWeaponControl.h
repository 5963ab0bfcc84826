#pragma once

#include "definitions/types/SkeletonWeaponData.h"
#include "engine/core/Component.h"

// A weapon that a skill shows for the length of its cast, following a bone. It sits on the figure's object.
class SkeletonWeaponControl : public Component {
 public:
  void OnDisable() override { ClearWeapon(); }

  // Nothing happens for a weapon without an effect.
  void SetNotHide(const SkeletonWeaponData& weapon);
  void SetHide();
  void ClearWeapon();

 private:
  Routine Show();
  void FollowBones();

  SkeletonWeaponData weaponData_;
  Ref<Object> newWeapon_;
  RoutineHandle waitCoroutine_;
  RoutineHandle hideCall_;
};
