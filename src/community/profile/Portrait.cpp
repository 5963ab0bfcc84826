#include "community/profile/Portrait.h"

#include <array>

#include "community/profile/PlayerPictures.h"

namespace {

constexpr Color kEmpty = Color::Hex(0xCDBFE6);
// The share of the side that lies outside the middle of the frame's rim.
constexpr float kInset = 0.07f;
constexpr int kStepsInACorner = 6;
using Outline = std::array<Vec2, 4 * kStepsInACorner>;

Outline RoundedSquare(float radius) {
  Outline outline;
  for (int corner = 0; corner < 4; ++corner) {
    const float turn = 90.f * static_cast<float>(corner);
    const Vec2 center = Vec2{0.5f, 0.5f} + Vec2{0.5f - radius, 0.5f - radius}.Rotated(turn);
    for (int step = 0; step < kStepsInACorner; ++step)
      outline[corner * kStepsInACorner + step] =
          center + Vec2{radius, 0}.Rotated(turn + 90.f * static_cast<float>(step) / (kStepsInACorner - 1));
  }
  return outline;
}

}  // namespace

void Portrait::SetFrame(Frame frame) {
  constexpr std::array kNames = {"gold", "silver", "bronze", "blue", "plain", "round"};
  rim_ = std::string("community/frame-") + kNames.at(static_cast<size_t>(frame));
  isRound_ = frame == Frame::Round;
}

void Portrait::Show(const std::string& url) {
  if (url != url_) picture_ = {};
  url_ = url;
  LoadImageFromUrl(url, [self = Ref<Portrait>(this), url](Sprite picture) {
    if (self && self->url_ == url) self->picture_ = picture;
  });
}

void Portrait::Draw(Painter& painter, Vec2 size) {
  static const Outline round = RoundedSquare(0.5f), square = RoundedSquare(0.25f);
  const Rect inside = Rect::Around(size / 2, size * (1 - 2 * kInset));
  painter.DrawPart(picture_ ? picture_ : Sprite::White(), inside, isRound_ ? round : square, picture_ ? Color() : kEmpty);
  painter.DrawInto(rim_, {0, 0, size.x, size.y});
}

Portrait& AddPortrait(Object& parent, Box box, Portrait::Frame frame) {
  Portrait& portrait = AddWidget<Portrait>(parent, "Portrait", box);
  portrait.SetFrame(frame);
  return portrait;
}
