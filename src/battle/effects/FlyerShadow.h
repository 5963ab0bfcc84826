#pragma once

#include "engine/draw/Drawable.h"
#include "engine/draw/Sprite.h"

class SkeletonAnimation;
class SummonUnitBase;

// The shadow on the road under a unit that flies. Walkers have theirs in their figure.
class FlyerShadow : public Drawable {
 public:
  FlyerShadow(SummonUnitBase& unit, SkeletonAnimation& figure);

  void Draw(Painter& painter) override;

 private:
  Ref<SummonUnitBase> unit_;
  Ref<SkeletonAnimation> figure_;
  Sprite picture_{"effects/shadow"};
};
