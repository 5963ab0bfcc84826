#pragma once

#include "engine/core/Component.h"
#include "engine/math/Rect.h"

// An area of the world that can be tapped, unless the interface covers it. Where several overlap, the highest priority gets the tap, and
// among equals the one whose middle is nearest.
class Collider : public Component {
 public:
  // In the object's own space.
  explicit Collider(Rect localArea = {-0.5f, -0.5f, 1, 1}) : area(localArea) {}

  Rect area;
  int priority = 0;

  // When the pointer goes down on it.
  Event<> onPress;
  // When it comes up again without having been dragged: use this where a drag of the camera may start on the collider.
  Event<> onTap;

  bool Contains(Vec2 world) const { return area.Contains(object().ToLocal(world)); }
  Vec2 WorldCenter() const { return object().WorldTransform().Point(area.Center()); }

  // The one that a tap at this point of the world would reach.
  static Collider* At(Vec2 world);
};
