/*
 * Runs one label from Init to its return to the pool. The position is rebuilt from an anchor, an
 * offset and the age, so following a unit, being moved aside and rising do not disturb each other.
 * The caller sets `unit` before Init, which measures the figure's height. Area, Claim and GiveWay
 * let labels be compared and cleared when they crowd.
 */
#include "battle/effects/DamageIndicateUI.h"

#include "app/Theme.h"
#include "battle/effects/DamageIndicator.h"
#include "battle/effects/HealthBarUnit.h"
#include "engine/figures/SkeletonAnimation.h"
#include "engine/math/Numbers.h"

namespace {

constexpr float kSeconds = 0.7f;
constexpr float kPopSeconds = 0.12f;
constexpr float kFadeSeconds = 0.16f;
constexpr float kLastScale = 0.6f;
constexpr float kOverhead = 0.3f;
// Shares of the font's size, with the edge and a little air.
constexpr float kDigitWidth = 0.64f, kMargin = 0.4f, kLineHeight = 0.95f;
constexpr float kSmallestSize = 24;
// Weights are rounded up to a third: 0.5 becomes 2/3, so a common hit is written at 24 + 14 * 2/3,
// about 33.
constexpr float kSizeSteps = 3;
constexpr float kTilt = 7;
constexpr float kPixelsPerUnit = 86.4f;

constexpr TextStyle kHit = Theme::kLabel.Sized(38);
constexpr TextStyle kCritical = kHit.Sized(58).Colored(Color::Hex(0xFFD23A));

// Those on the castle have no health bar.
float TopOf(const Object& figure) {
  const auto* skeleton = figure.Get<SkeletonAnimation>();
  const auto* bar = figure.GetInParents<HealthBarUnit>();
  // Takes the higher of figure and bar, so the number covers neither; a missing one counts as 0.
  return std::max(skeleton ? skeleton->Bounds().Max().y : 0, bar ? bar->Top() : 0);
}

}  // namespace

void DamageIndicateUI::Init(const InfoDamageIndicate& info, float weight) {
  const TextStyle& style = info.IsCri ? kCritical : kHit;
  damageTxt->text = info.Note == DamageData::kBlindedNote ? "MISS" : std::to_string(info.Damage);
  // In a few steps, since every size has its own letters to keep.
  damageTxt->style = style.Sized(Lerp(kSmallestSize, style.size, std::ceil(weight * kSizeSteps) / kSizeSteps));
  // Larger numbers are drawn over smaller ones.
  damageTxt->sorting.order = static_cast<int>(damageTxt->style.size);
  object().localRotation = info.IsCri ? kTilt : 0;
  anchor_ = unit->Position();
  offset_ = {0, TopOf(*unit) + kOverhead};
  age_ = 0;
  // Labels are reused, so the mark of an earlier use must go. A caller that wants it sets it after
  // Init.
  isNews = false;
  Animate();
  object().SetActive(true);
}

Rect DamageIndicateUI::Area() const {
  const Vec2 size{kDigitWidth * static_cast<float>(damageTxt->text.size()) + kMargin, kLineHeight};
  // Measured at full scale, without the pop or the shrinking. Three digits at size 38 take (3 *
  // 0.64 + 0.4) * 38 / 86.4, about 1.02 units in width.
  return Rect::Around(object().Position(), size * damageTxt->style.size / kPixelsPerUnit);
}

void DamageIndicateUI::MoveBy(Vec2 way) {
  // Changes the offset, since Animate would overwrite a position set directly.
  offset_ += way;
  Animate();
}

// Falls slowly at first, then faster: a label of size 38 still claims 28.5 at half its life and 0
// at the end.
float DamageIndicateUI::Claim() const { return isNews ? kHighestClaim : damageTxt->style.size * (1 - age_ * age_ / (kSeconds * kSeconds)); }

// A critical hit of small weight may be written no larger than a common one, and is then not
// great.
bool DamageIndicateUI::IsGreat() const { return isNews || damageTxt->style.size > kHit.size; }

bool DamageIndicateUI::GiveWay() {
  if (!isNews) ReturnToPool();
  return !isNews;
}

void DamageIndicateUI::OnUpdate() {
  age_ += Time::Delta();
  if (age_ >= kSeconds) return ReturnToPool();
  // A unit that has left the field may come back as another, somewhere else.
  if (unit && !unit->IsActiveInHierarchy()) unit = nullptr;
  // Once the unit is gone the anchor keeps its last value, and the label finishes its rise there.
  if (unit) anchor_ = unit->Position();
  Animate();
}

void DamageIndicateUI::Animate() {
  // Stays 1 until 0.54 seconds, then falls to 0 at 0.7. It drives both the fading and the
  // shrinking: at 0.62 seconds the label is half transparent and at scale 0.8.
  const float left = Clamp01((kSeconds - age_) / kFadeSeconds);
  const float scale = Lerp(kPopScale, 1.f, Clamp01(age_ / kPopSeconds)) * Lerp(kLastScale, 1.f, left);
  object().SetPosition(anchor_ + offset_ + Vec2{0, kRise * age_ / kSeconds});
  object().localScale = {scale, scale};
  // Sets just the opacity, so a colour from CustomColor lasts.
  damageTxt->style.color.a = left;
}

void DamageIndicateUI::ReturnToPool() {
  // Lets go of the figure, so that a label waiting in the pool does not hold on to an old target.
  unit = nullptr;
  object().SetActive(false);
}

DamageIndicateUI& DamageLabelTemplate(Object& parent) {
  auto& label = parent.AddChild<DamageIndicateUI>("Damage label");
  label.damageTxt = &label.object().Add<WorldText>();
  label.damageTxt->pixelsPerUnit = kPixelsPerUnit;
  return label;
}
