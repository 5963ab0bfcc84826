#pragma once

#include "engine/draw/Drawable.h"
#include "engine/draw/Sprite.h"

// One layer of scenery, drawn so that it reaches the edges of any screen. Its object stands at the picture's top left corner.
class Backdrop : public Drawable {
 public:
  static constexpr float kPixelsPerUnit = 86.4f;

  enum class Cover {
    // Side by side, as often as the view needs.
    Repeated,
    // Stretched across the view, and from its top down to where the picture ends.
    Sky,
    // Stretched over the whole view.
    View,
  };

  Sprite sprite;
  Cover cover = Cover::Repeated;
  float alpha = 1;

  void Draw(Painter& painter) override;
};
