#include "battle/effects/HealthBarUnit.h"

#include "battle/effects/Faces.h"
#include "battle/field/UnitContracts.h"
#include "engine/draw/Painter.h"
#include "engine/figures/SkeletonAnimation.h"
#include "engine/math/Numbers.h"

namespace {

constexpr float kPixelsPerUnit = 100;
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

}  // namespace

class HealthBar : public Drawable {
 public:
  HealthBar() { sorting.layer = SortingLayer::Label; }

  bool isOpen = false;
  bool isFriend = false;
  bool isBoss = false;
  float height = 1;
  float alpha = 1;

  Rect Area() const { return Rect::Around(object().Position() + Vec2{0, height}, Vec2{kWidth, kFrameHeight} / kPixelsPerUnit); }

  float Fill() const { return fill_; }
  bool IsShown() const { return isOpen && fill_ > 0 && fill_ < 1; }

  void SetFill(float fill) {
    // Under steady fire there is no holding, or the pale part would never drain.
    const float edge = LossEdge();
    holdSeconds_ = edge > fill_ ? 0 : kLossHoldSeconds;
    lossFrom_ = fill < fill_ ? edge : fill;
    lossStep_ = Time::Steps();
    fill_ = fill;
  }

  void Draw(Painter& painter) override {
    static const Sprite frame("effects/bar"), lost("effects/bar-lost"), green("effects/bar-friend"), red("effects/bar-foe");
    static const Sprite crown("effects/crown");
    if (!IsShown() || alpha <= 0) return;
    const Color tint = Color{}.WithAlpha(alpha);
    const float width = isBoss ? kBossWidth : kWidth;
    const float scale = (isBoss ? kBossScale : 1) / kPixelsPerUnit;
    const auto filled = [width](float share) {
      constexpr float kHeight = kFrameHeight - 2 * kRim;
      return Rect{kRim - width / 2, -kHeight / 2, std::max(kHeight / 2, (width - 2 * kRim) * share), kHeight};
    };

    const Transform own = painter.toScreen;
    painter.toScreen = own * Transform::Of({0, height}, 0, {scale, -scale});
    painter.DrawInto(frame, Rect::Around({}, {width, kFrameHeight}), tint);
    painter.DrawInto(lost, filled(LossEdge()), tint);
    painter.DrawInto(isFriend ? green : red, filled(fill_), tint);
    if (isBoss) painter.DrawInto(crown, Rect::Around({-width / 2 - kRim, -2}, {2 * kFrameHeight, 2 * kFrameHeight}));
    painter.toScreen = own;
  }

 private:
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
  const auto* figure = object().GetInChildren<SkeletonAnimation>();
  const float top = figure ? figure->Bounds().Max().y : 0;
  Bar().height = std::max(1 + offset, top + kOverFigure);
  Bar().isBoss = top > kBossHeight;
  Bar().sorting.order = Bar().isBoss ? kOverNumbers : 0;
}

void HealthBarUnit::KeepApart(std::span<const Face> faces) {
  constexpr float kFadeSeconds = 0.15f;
  std::vector<HealthBar*> bars;
  std::vector<Rect> taken;
  for (const Face& face : faces) {
    if (face.isBoss) taken.push_back(face.area);
    if (HealthBar* bar = face.unit->Get<HealthBar>(); bar && bar->IsShown() && !face.isBoss) bars.push_back(bar);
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
