#include "battle/effects/FlyerShadow.h"

#include "battle/effects/ParticleManager.h"
#include "battle/field/SummonUnitBase.h"
#include "definitions/units/DataSummonedUnit.h"
#include "engine/draw/Painter.h"
#include "engine/figures/SkeletonAnimation.h"

namespace {

constexpr float kShareOfWingspan = 0.7f;
constexpr float kOpacity = 0.55f;

}  // namespace

FlyerShadow::FlyerShadow(SummonUnitBase& unit, SkeletonAnimation& figure) : unit_(&unit), figure_(&figure) {
  sorting = ParticleManager::kOnTheGround;
}

void FlyerShadow::Draw(Painter& painter) {
  const float height = object().Position().y - SummonUnitBase::kRoadY;
  if (unit_->dataUnit().unitStand != UnitStand::Sky || height <= 0) return;
  const Rect body = figure_->Bounds();
  const float scale = kShareOfWingspan * body.w / picture_.Size().x;
  painter.Draw(picture_, Transform::Of({body.Center().x, -height}, 0, {scale, scale}), Color{}.WithAlpha(kOpacity));
}
