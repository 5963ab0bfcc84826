#include "battle/effects/HealthBarUnit.h"

#include "battle/effects/Faces.h"
#include "battle/field/UnitContracts.h"
#include "engine/draw/Painter.h"
#include "engine/figures/SkeletonAnimation.h"
#include "engine/math/Numbers.h"

namespace {

constexpr float kBarPixelsPerUnit = 100;
constexpr float kOverFigure = 0.12f;
// The numbers of the small fry at its feet would hide that bar.
constexpr int kOverNumbers = 1000;
// What was just lost stays pale for a moment, and then drains away.
constexpr float kLossHoldSeconds = 0.2f;
constexpr float kLossDrainSeconds = 0.3f;

// In design pixels.
constexpr float kWidth = 64;
constexpr float kBossWidth = 130;
constexpr float kBossScale = 1.5f;
constexpr float kFrameHeight = 18;
constexpr float kRim = 5;
constexpr float kSign = 30;

}  // namespace

class HealthBar : public Drawable {
 public:
  HealthBar() { sorting.layer = SortingLayer::Label; }

  bool isOpen = false;
  bool isFriend = false;
  bool isBoss = false;
  float height = 1;
  float alpha = 1;
  std::vector<Sprite> signs;
  // It hangs over the figure, which may stand aside.
  Ref<SkeletonAnimation> figure;

  float Fill() const { return fill_; }
  bool IsShown() const { return isOpen && fill_ > 0 && fill_ < 1; }
  bool HasSigns() const { return !signs.empty() && fill_ > 0; }

  // Over the feet, with the signs.
  float Top() const { return height + Scale() * (kFrameHeight / 2 + (HasSigns() ? kSign : 0)); }
  Rect Area() const {
    const float width = Scale() * std::max(Width(), kSign * static_cast<float>(signs.size())), bottom = height - Scale() * kFrameHeight / 2;
    const Vec2 feet = object().Position() + Aside();
    return {feet.x - width / 2, feet.y + bottom, width, Top() - bottom};
  }

  void SetFill(float fill) {
    // Under steady fire there is no holding, or the pale part would never drain.
    const float edge = LossEdge();
    holdSeconds_ = edge > fill_ ? 0 : kLossHoldSeconds;
    lossFrom_ = fill < fill_ ? edge : fill;
    lossStep_ = Time::Steps();
    fill_ = fill;
  }

  void Draw(Painter& painter) override {
    if (alpha <= 0) return;
    const Transform own = painter.toScreen;
    painter.toScreen = own * Transform::Of(Aside() + Vec2{0, height}, 0, {Scale(), -Scale()});
    if (IsShown()) DrawBar(painter);
    if (HasSigns()) DrawSigns(painter);
    painter.toScreen = own;
  }

 private:
  Vec2 Aside() const { return figure ? figure->object().localPosition : Vec2{}; }
  float Width() const { return isBoss ? kBossWidth : kWidth; }
  float Scale() const { return (isBoss ? kBossScale : 1) / kBarPixelsPerUnit; }

  void DrawBar(Painter& painter) const {
    static const Sprite frame("effects/bar"), lost("effects/bar-lost"), green("effects/bar-friend"), red("effects/bar-foe");
    static const Sprite crown("effects/crown");
    const Color tint = Color{}.WithAlpha(alpha);
    const float width = Width();
    const auto filled = [width](float share) {
      constexpr float kHeight = kFrameHeight - 2 * kRim;
      return Rect{kRim - width / 2, -kHeight / 2, std::max(kHeight / 2, (width - 2 * kRim) * share), kHeight};
    };
    painter.DrawInto(frame, Rect::Around({}, {width, kFrameHeight}), tint);
    painter.DrawInto(lost, filled(LossEdge()), tint);
    painter.DrawInto(isFriend ? green : red, filled(fill_), tint);
    if (isBoss) painter.DrawInto(crown, Rect::Around({-width / 2 - kRim, -2}, {2 * kFrameHeight, 2 * kFrameHeight}));
  }

  void DrawSigns(Painter& painter) const {
    Vec2 place{kSign * static_cast<float>(1 - std::ssize(signs)) / 2, -(kFrameHeight + kSign) / 2};
    for (const Sprite sign : signs) {
      painter.DrawInto(sign, Rect::Around(place, {kSign, kSign}), Color{}.WithAlpha(alpha));
      place.x += kSign;
    }
  }

  float LossEdge() const {
    const float seconds = static_cast<float>(Time::Steps() - lossStep_) * Time::kStep;
    return Lerp(lossFrom_, fill_, Clamp01((seconds - holdSeconds_) / kLossDrainSeconds));
  }

  float fill_ = 1;
  float lossFrom_ = 1;
  float holdSeconds_ = 0;
  int64_t lossStep_ = 0;
};

void HealthBarUnit::InitHealthBar(ITakeDamaged& takeDamaged, bool isOpen) {
  Bar().isOpen = isOpen;
  if (!isOpen) return;
  Bar().isFriend = takeDamaged.unitTag() == UnitTag::Player;
  Bar().alpha = 1;
  Bar().SetFill(1);
  SetHealthBarPosition(0);
}

void HealthBarUnit::UpdateBarPercent(float percent) { Bar().SetFill(std::isfinite(percent) ? Clamp01(percent / 100) : 0); }

void HealthBarUnit::SetHealthBarPosition(float offset) {
  Bar().figure = object().GetInChildren<SkeletonAnimation>();
  const float top = Bar().figure ? Bar().figure->Bounds().Max().y : 0;
  Bar().height = std::max(1 + offset, top + kOverFigure);
  Bar().isBoss = top > kBossHeight;
  Bar().sorting.order = Bar().isBoss ? kOverNumbers : 0;
}

void HealthBarUnit::ShowSigns(std::vector<Sprite> signs) { Bar().signs = std::move(signs); }

float HealthBarUnit::Top() const { return bar_ ? bar_->Top() : 0; }

void HealthBarUnit::KeepApart(std::span<const Face> faces) {
  constexpr float kFadeSeconds = 0.15f;
  std::vector<HealthBar*> bars;
  std::vector<Rect> taken;
  for (const Face& face : faces) {
    if (face.isBoss) taken.push_back(face.area);
    if (HealthBar* bar = face.unit->Get<HealthBar>(); bar && (bar->IsShown() || bar->HasSigns()) && !face.isBoss) bars.push_back(bar);
  }
  std::ranges::stable_sort(bars, {}, [](const HealthBar* bar) { return bar->object().Position().y; });
  for (HealthBar* bar : bars) {
    const Rect area = bar->Area();
    const bool isCovered = std::ranges::any_of(taken, [&](const Rect& other) { return other.Overlaps(area); });
    if (!isCovered) taken.push_back(area);
    bar->alpha = Clamp01(bar->alpha + (isCovered ? -1.f : 1.f) * Time::RealDelta() / kFadeSeconds);
  }
}

bool HealthBarUnit::IsShown() const { return bar_ && bar_->IsShown(); }

float HealthBarUnit::Fill() const { return bar_ ? bar_->Fill() : 1; }

HealthBar& HealthBarUnit::Bar() {
  if (!bar_) bar_ = &object().Add<HealthBar>();
  return *bar_;
}
