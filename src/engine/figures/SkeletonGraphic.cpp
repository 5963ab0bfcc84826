#include "engine/figures/SkeletonGraphic.h"

#include <algorithm>

#include "engine/draw/Painter.h"

void SkeletonGraphic::Draw(Painter& painter, Vec2 size) {
  const Rect bounds = Bounds();
  if (bounds.w <= 0 || bounds.h <= 0) return;
  const float fitting = std::min(size.x / bounds.w, size.y / bounds.h);
  const float scale = std::min(fitting, maxPixelsPerUnit.value_or(fitting));
  const Vec2 feet{size.x / 2 - bounds.Center().x * scale, size.y + bounds.y * scale};

  const Transform own = painter.toScreen;
  painter.toScreen = own * Transform::Of(feet, 0, {scale, -scale});
  DrawFigure(painter);
  painter.toScreen = own;
}

SkeletonGraphic& AddFigure(Object& parent, Figure figure, Box box, std::string_view animation, std::string_view skin) {
  auto& graphic = AddWidget<SkeletonGraphic>(parent, figure ? figure.Name() : "Figure", box);
  graphic.SetFigure(figure, skin);
  if (!animation.empty()) graphic.Loop(animation);
  return graphic;
}
