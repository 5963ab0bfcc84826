#include "battle/effects/DamageIndicateUI.h"

#include "app/Theme.h"
#include "battle/effects/DamageIndicator.h"
#include "engine/figures/SkeletonAnimation.h"
#include "engine/math/Numbers.h"
#include "engine/tween/Ease.h"

namespace {

constexpr float kSeconds = 0.7f;
constexpr float kPopSeconds = 0.12f;
constexpr float kFadeSeconds = 0.22f;
constexpr float kPopScale = 1.4f;
// It starts clear of the health bar, and flies up, or outwards at the edges of the fan.
constexpr float kOverFigure = 0.45f;
constexpr float kStartSpread = 0.45f;
constexpr float kRise = 0.8f;
constexpr float kWidestFan = 55;
constexpr float kSmallestSize = 20;
constexpr float kSizeSteps = 3;
constexpr float kTilt = 7;
constexpr float kPixelsPerUnit = 86.4f;

constexpr TextStyle kHit = Theme::kLabel.Sized(38);
constexpr TextStyle kCritical = kHit.Sized(58).Colored(Color::Hex(0xFFD23A));

float HeightOf(const Object& unit) {
  const auto* figure = unit.GetInChildren<SkeletonAnimation>();
  return figure ? figure->Bounds().Max().y : 0;
}

}  // namespace

void DamageIndicateUI::Init(const InfoDamageIndicate& info, float fan, float weight) {
  const TextStyle& style = info.IsCri ? kCritical : kHit;
  damageTxt->text = info.Note == DamageIndicator::kBlindedNote ? "MISS" : std::to_string(info.Damage);
  // In a few steps, since every size has its own letters to keep.
  damageTxt->style = style.Sized(Lerp(kSmallestSize, style.size, std::ceil(weight * kSizeSteps) / kSizeSteps));
  damageTxt->sorting.order = static_cast<int>(damageTxt->style.size);
  object().localRotation = info.IsCri ? kTilt : -fan * kTilt;
  anchor_ = unit->Position();
  offset_ = {fan * kStartSpread, HeightOf(*unit) + kOverFigure};
  flight_ = Vec2{0, kRise}.Rotated(-fan * kWidestFan);
  age_ = 0;
  Animate();
  object().SetActive(true);
}

void DamageIndicateUI::OnUpdate() {
  age_ += Time::Delta();
  if (age_ >= kSeconds) return ReturnToPool();
  // A unit that has left the field may come back as another, somewhere else.
  if (unit && !unit->IsActiveInHierarchy()) unit = nullptr;
  if (unit) anchor_ = unit->Position();
  Animate();
}

void DamageIndicateUI::Animate() {
  const float scale = Lerp(kPopScale, 1.f, Clamp01(age_ / kPopSeconds));
  object().SetPosition(anchor_ + offset_ + flight_ * Eased(Ease::OutCubic, age_ / kSeconds));
  object().localScale = {scale, scale};
  damageTxt->style.color.a = Clamp01((kSeconds - age_) / kFadeSeconds);
}

void DamageIndicateUI::ReturnToPool() {
  unit = nullptr;
  object().SetActive(false);
}

DamageIndicateUI& DamageLabelTemplate(Object& parent) {
  auto& label = parent.AddChild<DamageIndicateUI>("Damage label");
  label.damageTxt = &label.object().Add<WorldText>();
  label.damageTxt->pixelsPerUnit = kPixelsPerUnit;
  return label;
}
