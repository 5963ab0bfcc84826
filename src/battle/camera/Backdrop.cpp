#include "battle/camera/Backdrop.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Painter.h"

namespace {

// In units. The rim of a picture is smoothed into nothing, so neighbours overlap and stretched ones reach beyond the view.
constexpr float kOverlap = 0.03f;
constexpr float kBeyondView = 0.2f;

}  // namespace

void Backdrop::Draw(Painter& painter) {
  if (alpha <= 0) return;
  const Rect view = Camera::Main->View();
  const Vec2 low = object().ToLocal(view.Min()), high = object().ToLocal(view.Max());
  const Vec2 size = sprite.Size() / kPixelsPerUnit;
  const Color tint{1, 1, 1, alpha};
  const auto stretch = [&](float left, float top, float right, float bottom) {
    painter.DrawQuad(sprite, {{{left, top}, {right, top}, {right, bottom}, {left, bottom}}}, {tint, tint, tint, tint});
  };

  if (cover != Cover::Repeated)
    return stretch(low.x - kBeyondView, high.y + kBeyondView, high.x + kBeyondView, cover == Cover::Sky ? -size.y : low.y - kBeyondView);
  const float step = size.x - kOverlap;
  if (step <= 0) return;  // A land may lack this layer.
  for (float left = std::floor(low.x / step) * step; left < high.x; left += step) stretch(left, 0, left + size.x, -size.y);
}
