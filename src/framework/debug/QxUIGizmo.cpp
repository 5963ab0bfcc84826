/*
 * Builds the outline from four strips, each centred on an edge, so half of a line's thickness
 * falls outside the rectangle.
 */
#include "framework/debug/QxUIGizmo.h"

#include "engine/draw/Painter.h"
#include "engine/draw/Screen.h"

void QxUIGizmo::DrawRect(Painter& painter, Vec2 center, float width, float height) const {
  const float line = 1 / Screen::Scale();
  for (const float side : {-0.5f, 0.5f}) {
    painter.DrawInto(Sprite::White(), Rect::Around(center + Vec2{0, side * height}, {width, line}), frameColor);
    painter.DrawInto(Sprite::White(), Rect::Around(center + Vec2{side * width, 0}, {line, height}), frameColor);
  }
}
