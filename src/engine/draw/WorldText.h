#pragma once

#include "engine/draw/Drawable.h"
#include "engine/draw/TextLayout.h"

// A text that stands in the world, such as a damage number, aligned around its object.
class WorldText : public Drawable {
 public:
  WorldText() { sorting.layer = SortingLayer::Label; }

  std::string text;
  // The alpha of its colour fades the edge too.
  TextStyle style;
  // How many design pixels of the style's size make one unit.
  float pixelsPerUnit = 100;

  void Draw(Painter& painter) override;

 private:
  TextLayout layout_;
};
