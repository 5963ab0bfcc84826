#include "battle/effects/DamageIndicator.h"

#include "battle/effects/DamageIndicateUI.h"
#include "battle/effects/HealthBarUnit.h"
#include "battle/pools/PoolingObjectController.h"
#include "engine/draw/Screen.h"
#include "engine/math/Numbers.h"

namespace {

// From just over the unit's head, the nearest first, in widths and heights of the label.
constexpr Vec2 kSpots[]{{0, 0},         {0.6f, 0},       {-0.6f, 0}, {1.05f, -0.2f}, {-1.05f, -0.2f}, {0, 1.05f},
                        {1.05f, 0.85f}, {-1.05f, 0.85f}, {2, 0.3f},  {2.1f, 1.4f},   {0.5f, 2.1f},    {3, 0.8f}};
// Below 1, so that a number is not pushed out by its equals before it has been read.
constexpr float kRightOfWay = 0.8f;
// In units.
constexpr float kBearableOverlap = 0.16f;
constexpr float kForgetting = 0.05f;

// The blow of an ability stands out from the hail of arrows.
float WeightOf(float timesTypical) {
  constexpr float kMighty = 4, kMightyWeight = 1.6f;
  return timesTypical >= kMighty ? kMightyWeight : Clamp01(timesTypical);
}

}  // namespace

DamageIndicateUI* DamageIndicator::DamageIndicate(const InfoDamageIndicate& info, Object& unit) {
  DamageIndicateUI* label = IsUseIndicate(info) ? TakeLabel(unit) : nullptr;
  if (!label) return nullptr;
  const auto damage = static_cast<float>(info.Damage);
  typicalDamage_ = typicalDamage_ > 0 ? Lerp(typicalDamage_, damage, kForgetting) : damage;
  label->Init(info, damage > 0 ? WeightOf(damage / typicalDamage_) : 1);
  return Show(*label);
}

DamageIndicateUI* DamageIndicator::DamageIndicate(int damage, bool isCri, Object& unit) {
  DamageIndicateUI* label = TakeLabel(unit);
  if (!label) return nullptr;
  label->Init({damage, isCri, {}}, 1);
  label->isNews = true;
  return Show(*label);
}

void DamageIndicator::ForgetFinished() {
  std::erase_if(shown_, [](const DamageIndicateUI* label) { return !label || !label->object().IsActive(); });
}

DamageIndicateUI* DamageIndicator::TakeLabel(Object& unit) {
  if (!Screen::IsWatched() || !PoolingObjectController::Instance) return nullptr;
  ForgetFinished();
  DamageIndicateUI* label = PoolingObjectController::Instance->GetPoolDamageUI();
  if (label) label->unit = &unit;
  return label;
}

// Labels follow their units, so one that overtakes another runs its numbers into that one's.
void DamageIndicator::OnLateUpdate() {
  if (!Screen::IsWatched()) return;
  faces_ = FacesOnField();
  HealthBarUnit::KeepApart(faces_);
  ForgetFinished();
  for (size_t i = 0; i < shown_.size(); ++i) {
    for (size_t older = 0; older < i; ++older) {
      const Rect common = shown_[i]->Area().Intersection(shown_[older]->Area());
      if (std::min(common.w, common.h) > kBearableOverlap) shown_[shown_[i]->Claim() < shown_[older]->Claim() ? i : older]->GiveWay();
    }
  }
}

DamageIndicateUI* DamageIndicator::Show(DamageIndicateUI& label) {
  const Rect start = label.Area();
  const auto claimOn = [&](Vec2 spot) {
    const Rect wanted = Rect::Around(start.Center() + spot * start.Size(), start.Size());
    if (std::ranges::any_of(faces_, [&](const Face& face) { return face.area.Overlaps(wanted); })) return DamageIndicateUI::kHighestClaim;
    float strongest = 0;
    for (const DamageIndicateUI* other : shown_) {
      if (other->Area().Overlaps(wanted)) strongest = std::max(strongest, other->Claim());
    }
    return strongest;
  };
  const Vec2 spot = std::ranges::min(kSpots, {}, claimOn);
  if (claimOn(spot) > label.Claim() * kRightOfWay && label.GiveWay()) return nullptr;

  label.MoveBy(spot * start.Size());
  for (DamageIndicateUI* other : shown_) {
    if (other->Area().Overlaps(label.Area())) other->GiveWay();
  }
  shown_.emplace_back(&label);
  return &label;
}
