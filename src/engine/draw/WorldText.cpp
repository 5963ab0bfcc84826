#include "engine/draw/WorldText.h"

#include "engine/draw/Painter.h"
#include "engine/draw/Screen.h"

void WorldText::Draw(Painter& painter) {
  layout_.Update(text, style, {});
  painter.toScreen = painter.toScreen * Transform::Of({}, 0, Vec2{1, -1} / pixelsPerUnit);
  painter.DrawText(layout_, style, Screen::Scale());
}
