#include "live/tutorial/HandNaviControl.h"

#include <cmath>
#include <numbers>

#include "app/scenes/CanvasOrder.h"
#include "engine/ui/Image.h"

namespace {

constexpr float kTiltDegrees = 32;
constexpr double kPointSeconds = 2, kClickSeconds = 0.9;

}  // namespace

void HandNaviControl::PointAt(const Rect& hole, Vec2 screen, bool isClicking) {
  // Which way the hand lies from the hole. It is drawn below and to the right of its fingertip.
  const Vec2 side{hole.Center().x < screen.x * 0.7f ? 1.f : -1.f, hole.Center().y < screen.y / 2 ? 1.f : -1.f};
  const Vec2 away = Vec2{0, 1}.Rotated(-kTiltDegrees) * side;
  const Vec2 tip = hole.Center() + Vec2{std::min(hole.w / 4, 60.f), hole.h / 2 - (isClicking ? 40 : 8)} * side;

  const double turns = Time::RealNow() / (isClicking ? kClickSeconds : kPointSeconds);
  const auto lift = static_cast<float>(1 - std::cos(turns * 2 * std::numbers::pi)) / 2;
  handImage->sprite = isClicking && lift < 0.25f ? "tutorial/hand-tapping" : "tutorial/hand";
  object().SetActive(true);
  object().localPosition = tip + away * lift * (isClicking ? 36 : 18);
  object().localScale = side;
  object().localRotation = -kTiltDegrees * side.x * side.y;
}

HandNaviControl& AddHand(Object& parent) {
  Image& image = AddImage(parent, "tutorial/hand", {0, 0, 180, 220, Anchor::TopLeft});
  image.object().name = "Hand";
  image.SetPivot({70.f / 180, 44.f / 220});
  image.blocksPointer = false;
  // Over the speech too.
  image.sortingOrder = CanvasOrder::kTutorial + 1;
  image.SetVisible(false);
  auto& hand = image.object().Add<HandNaviControl>();
  hand.handImage = &image;
  return hand;
}
