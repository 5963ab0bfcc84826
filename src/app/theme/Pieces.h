#pragma once

#include "app/Theme.h"

// What the theme's builders share.
namespace Theme {

// A stretched picture of the theme has this much room round its face, for the edge, the shadow or the tails.
inline constexpr float kMargin = 16;

// Draws its picture so much larger than its rectangle that the face fills the rectangle.
template <class Base>
class Overhanging : public Base {
 public:
  float margin = kMargin;

  void Draw(Painter& painter, Vec2 size) override {
    const Vec2 overhang = Vec2{margin, margin} * this->borderScale;
    const Transform toScreen = painter.toScreen;
    painter.toScreen = toScreen * Transform::Of(-overhang);
    Base::Draw(painter, size + overhang * 2);
    painter.toScreen = toScreen;
  }
};

Image& AddPiece(Object& parent, std::string name, Sprite sprite, Box box, float scale = 1, float margin = kMargin);
// Low and high slabs are drawn apart, so that the ink is about as thick on both.
void ShowSlab(Image& image, Tone tone);
Sprite SlabSprite(Tone tone, float height);
std::string_view NameOf(Tone tone);

}  // namespace Theme
