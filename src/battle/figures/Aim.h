#pragma once

#include "engine/core/Component.h"

class DataSkeletonAnimation;
class SkeletonAnimation;

// Points a bow up or down at its target by moving the figure's "cross hair" bone. It sits on the figure's object, and holds one aim
// until the shot is away.
class Aim : public Component {
 public:
  // The skill sets these two before Init.
  const ::DataSkeletonAnimation* DataSkeletonAnimation = nullptr;
  Ref<SkeletonAnimation> skeletonAnimation;

  // How far above the archer's line the aim starts, and how far one unit of slope moves the bone.
  float offset = 1;
  float heightAdd = 0.6f;
  bool isAim = false;

  void OnCreate() override;
  void OnDisable() override;

  void Init();
  // Both are places in the world. Ignored while an aim is in force.
  void SetPosition(Vec2 mine, Vec2 target);
  void ResetPosition();
  // The slope of the shot; upward ones count double.
  float AimByDirection(Vec2 minePos, Vec2 targetPos) const;

 private:
  float defaultOffset_ = 0;
  float defaultHeightAdd_ = 0;
};
