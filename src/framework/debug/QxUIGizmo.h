#pragma once

#include "engine/math/Color.h"
#include "engine/ui/Widget.h"

// An outline round its own rectangle, for checking a layout. Its lines are one pixel of the screen wide, whatever the canvas's scale.
class QxUIGizmo : public Widget {
 public:
  Color frameColor{0, 1, 0.2f, 1};

  void Draw(Painter& painter, Vec2 size) override { DrawRect(painter, size / 2, size.x, size.y); }
  void DrawRect(Painter& painter, Vec2 center, float width, float height) const;
};
