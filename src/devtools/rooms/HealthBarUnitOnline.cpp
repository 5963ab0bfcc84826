#include "devtools/rooms/HealthBarUnitOnline.h"

#include "engine/draw/Painter.h"

void HealthBarUnitOnline::Draw(Painter& painter) {
  // In design pixels.
  constexpr Vec2 kFrame{72, 18}, kInside{62, 8};
  constexpr float kScale = 0.02f;
  if (!IsShown()) return;
  Rect filled = Rect::Around({}, kInside);
  filled.w *= static_cast<float>(current_health) / static_cast<float>(max_health);
  const Transform own = painter.toScreen;
  painter.toScreen = own * Transform::Of(offset, 0, {kScale, -kScale});
  painter.DrawInto("effects/bar", Rect::Around({}, kFrame));
  painter.DrawInto("effects/bar-friend", filled);
  painter.toScreen = own;
}
