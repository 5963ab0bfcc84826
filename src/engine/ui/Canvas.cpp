#include "engine/ui/Canvas.h"

#include "engine/draw/Screen.h"

Canvas& AddCanvas(Object& parent, std::string name, int sortingOrder) {
  auto& canvas = AddWidget<Canvas>(parent, std::move(name), {0, 0, Screen::kDesignSize.x, Screen::kDesignSize.y, Anchor::Stretch});
  canvas.sortingOrder = sortingOrder;
  canvas.SetPivot({0, 0});
  return canvas;
}
