#include "engine/ui/Button.h"

#include <utility>

#include "engine/math/Numbers.h"

namespace {

constexpr float kPressSeconds = 0.08f;
constexpr float kReleaseSeconds = 0.2f;
constexpr float kPressedScale = 0.94f;
constexpr float kReboundScale = 1.05f;
constexpr float kPressedDrop = 4;
// Wide buttons give way by no more than this many design pixels, or a whole row would jump.
constexpr float kMostSqueeze = 24;
constexpr Color kDimmed{0.68f, 0.66f, 0.74f};

}  // namespace

void Button::Draw(Painter& painter, Vec2 size) {
  if (interactable) return DrawAs(painter, size, sprite, color);
  DrawAs(painter, size, disabledSprite ? disabledSprite : sprite, disabledSprite ? color : color * kDimmed);
}

Transform Button::Pose() const {
  const auto age = static_cast<float>(Time::RealNow() - changedAt_);
  if (!dips || (!pressed_ && age >= kReleaseSeconds)) return {};
  const float back = age / kReleaseSeconds * 2;
  const float depth = pressed_ ? Clamp01(age / kPressSeconds) : Clamp01(1 - back);
  const float full = pressed_   ? Lerp(1.f, kPressedScale, depth)
                     : back < 1 ? Lerp(kPressedScale, kReboundScale, back)
                                : Lerp(kReboundScale, 1.f, back - 1);
  const float scale = Lerp(1.f, full, std::min(1.f, kMostSqueeze / ((1 - kPressedScale) * UnstretchedSize().x)));
  return Transform::Of({0, kPressedDrop * depth}, 0, {scale, scale});
}

bool Button::OnPress(Vec2) {
  if (interactable) {
    pressed_ = Wish();
    changedAt_ = Time::RealNow();
  }
  return true;
}

void Button::OnRelease(bool inside) {
  const std::optional<std::string> wish = std::exchange(pressed_, std::nullopt);
  if (!wish) return;
  changedAt_ = Time::RealNow();
  if (inside && interactable && wish == Wish()) Click();
}

Button& AddButton(Object& parent, std::string name, Sprite sprite, Box box) {
  auto& button = AddWidget<Button>(parent, std::move(name), box);
  button.sprite = sprite;
  return button;
}
