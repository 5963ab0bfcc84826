#include "battle/effects/DamageIndicator.h"

#include "battle/effects/DamageIndicateUI.h"
#include "battle/effects/HealthBarUnit.h"
#include "battle/pools/PoolingObjectController.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/figures/SkeletonAnimation.h"
#include "engine/math/Numbers.h"

namespace {

// From just over the unit's head, the nearest first, in widths and heights of the label. From none of them would a number seem to be
// somebody else's.
constexpr Vec2 kSpots[]{{0, 0}, {0.55f, 0.1f}, {-0.55f, 0.1f}, {0, 1.05f}, {0.55f, 1.15f}, {-0.55f, 1.15f}, {0, 2.1f}};
// The last ones are for those that must be seen.
constexpr size_t kSpotsForMost = 4;
// Below 1, so that a number is not pushed out by its equals before it has been read.
constexpr float kRightOfWay = 0.8f;
// In units.
constexpr float kBearableOverlap = 0.16f;
constexpr float kForgetting = 0.05f;

// Beside the hits of late.
constexpr float kNegligible = 0.25f;

// The blow of an ability stands out from the hail of arrows.
float WeightOf(float timesTypical) {
  constexpr float kMighty = 4, kMightyWeight = 1.6f;
  return timesTypical >= kMighty ? kMightyWeight : Clamp01(timesTypical);
}

bool IsOnTheScreen(const Object& unit) {
  if (!Camera::Main) return true;
  const Rect view = Camera::Main->View();
  return unit.Position().x > view.x && unit.Position().x < view.Max().x;
}

// Below the top bar, with the room that it needs to pop up and to rise.
Rect MovedOntoTheScreen(Rect label) {
  if (!Camera::Main) return label;
  constexpr float kTopBar = 120;
  const Rect view = Camera::Main->View();
  const float top = view.Max().y - kTopBar * Screen::Scale() * view.h / Screen::Size().y - DamageIndicateUI::kRise;
  const Vec2 room = label.Size() * (DamageIndicateUI::kPopScale / 2);
  const Vec2 center{std::clamp(label.Center().x, view.x + room.x, view.Max().x - room.x), std::min(label.Center().y, top - room.y)};
  return Rect::Around(center, label.Size());
}

}  // namespace

DamageIndicateUI* DamageIndicator::DamageIndicate(const InfoDamageIndicate& info, Object& unit) {
  if (!IsUseIndicate(info)) return nullptr;
  const auto damage = static_cast<float>(info.Damage);
  typicalDamage_ = typicalDamage_ > 0 ? Lerp(typicalDamage_, damage, kForgetting) : damage;
  const float weight = damage > 0 ? WeightOf(damage / typicalDamage_) : 1;
  DamageIndicateUI* label = weight > kNegligible ? TakeLabel(unit) : nullptr;
  if (!label) return nullptr;
  label->Init(info, weight);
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
  if (!Screen::IsWatched() || !PoolingObjectController::Instance || !IsOnTheScreen(unit)) return nullptr;
  ForgetFinished();
  DamageIndicateUI* label = PoolingObjectController::Instance->GetPoolDamageUI();
  const auto* figure = unit.GetInChildren<SkeletonAnimation>();
  if (label) label->unit = figure ? &figure->object() : &unit;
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
  const auto placeAt = [&](Vec2 spot) { return MovedOntoTheScreen(Rect::Around(start.Center() + spot * start.Size(), start.Size())); };
  const auto claimOn = [&](Vec2 spot) {
    const Rect wanted = placeAt(spot);
    if (std::ranges::any_of(faces_, [&](const Face& face) { return face.area.Overlaps(wanted); })) return DamageIndicateUI::kHighestClaim;
    float strongest = 0;
    for (const DamageIndicateUI* other : shown_) {
      if (other->Area().Overlaps(wanted)) strongest = std::max(strongest, other->Claim());
    }
    return strongest;
  };
  const Vec2 spot = std::ranges::min(std::span(kSpots).first(label.IsGreat() ? std::size(kSpots) : kSpotsForMost), {}, claimOn);
  if (claimOn(spot) > label.Claim() * kRightOfWay && label.GiveWay()) return nullptr;

  label.MoveBy(placeAt(spot).Center() - start.Center());
  for (DamageIndicateUI* other : shown_) {
    if (other->Area().Overlaps(label.Area())) other->GiveWay();
  }
  shown_.emplace_back(&label);
  return &label;
}
