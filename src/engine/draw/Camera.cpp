#include "engine/draw/Camera.h"

#include "engine/draw/Screen.h"

Rect Camera::View() const {
  const float unitsPerDesignPixel = 2 * size / Screen::kDesignSize.y;
  const Vec2 designed = Screen::kDesignSize * unitsPerDesignPixel;
  const Vec2 seen = Screen::Size() / Screen::Scale() * unitsPerDesignPixel;
  const Vec2 shift{(seen.x - designed.x) * (extraWidthToRight - 0.5f), 0};
  return Rect::Around(object().Position() + offset + shift, seen);
}

Transform Camera::WorldToScreen() const {
  const Rect view = View();
  const float scale = Screen::Size().y / view.h;
  return {{scale, 0}, {0, -scale}, {-view.x * scale, view.Max().y * scale}};
}
