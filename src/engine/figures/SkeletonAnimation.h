#pragma once

#include "engine/draw/Drawable.h"
#include "engine/figures/Skeleton.h"

// A figure in the world, with its feet on the object. It has its real size at scale 1, and follows game time.
class SkeletonAnimation : public Drawable, public Skeleton {
 public:
  SkeletonAnimation() { sorting.layer = SortingLayer::Unit; }

  void OnUpdate() override { Advance(Time::Delta()); }
  void Draw(Painter& painter) override { DrawFigure(painter); }
};
