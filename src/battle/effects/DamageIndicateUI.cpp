#include "battle/effects/DamageIndicateUI.h"

#include "app/Theme.h"
#include "battle/effects/DamageIndicator.h"
#include "engine/figures/SkeletonAnimation.h"
#include "engine/math/Numbers.h"
#include "engine/math/Random.h"
#include "engine/tween/Ease.h"

namespace {

constexpr float kSeconds = 0.7f;
constexpr float kPopSeconds = 0.12f;
constexpr float kFadeSeconds = 0.22f;
constexpr float kPopScale = 1.4f;
constexpr float kRise = 0.8f;
// Numbers of the same moment stand side by side rather than on each other.
constexpr Vec2 kScatter{0.45f, 0.18f};
constexpr float kTilt = 7;
constexpr float kPixelsPerUnit = 86.4f;

constexpr TextStyle kHit = Theme::kLabel.Sized(34);
constexpr TextStyle kCritical = kHit.Sized(54).Colored(Color::Hex(0xFFD23A));

float HeightOf(const Object& unit) {
  const auto* figure = unit.GetInChildren<SkeletonAnimation>();
  return figure ? figure->Bounds().Max().y : 0;
}

}  // namespace

void DamageIndicateUI::Init(const InfoDamageIndicate& info) {
  Random& random = Random::Effects();
  damageTxt->text = info.Note == DamageIndicator::kBlindedNote ? "MISS" : std::to_string(info.Damage);
  damageTxt->style = info.IsCri ? kCritical : kHit;
  damageTxt->sorting.order = info.IsCri ? 2 : 1;
  object().localRotation = info.IsCri ? kTilt : random.Range(-kTilt, kTilt);
  anchor_ = unit->Position();
  offset_ = Vec2{0, HeightOf(*unit)} + kScatter * Vec2{random.Range(-1.f, 1.f), random.Range(0.f, 2.f)};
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
  object().SetPosition(anchor_ + offset_ + Vec2{0, kRise * Eased(Ease::OutQuad, age_ / kSeconds)});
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
