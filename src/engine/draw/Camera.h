#pragma once

#include "engine/core/Component.h"
#include "engine/math/Color.h"
#include "engine/math/Rect.h"

// Looks at the world from its object's position, y up. A screen of the design shape (16:9) shows `size` units above and below it. No
// screen shows less: a narrower one sees more sky and ground, a wider one more to the sides.
class Camera : public Component {
 public:
  // The one that was enabled last. Without any, the world is not drawn.
  static inline Ref<Camera> Main;

  float size = 5;
  // Where a wide screen's additional view goes: 0 all to the left, 1 all to the right.
  float extraWidthToRight = 0.5f;
  // Moves the view but not the object, for shakes.
  Vec2 offset;
  Color background{0, 0, 0};

  void OnEnable() override { Main = this; }

  // The part of the world that is on the screen.
  Rect View() const;
  // To the pixels of the screen, which are counted from its top left corner.
  Transform WorldToScreen() const;
  Vec2 ScreenPoint(Vec2 world) const { return WorldToScreen().Point(world); }
  // In shares of the view, from its lower left corner.
  Vec2 ViewportPoint(Vec2 world) const { return (world - View().Min()) / View().Size(); }
  Vec2 WorldPoint(Vec2 screen) const { return WorldToScreen().Inverse().Point(screen); }
};
