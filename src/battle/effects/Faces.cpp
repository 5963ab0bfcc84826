#include "battle/effects/Faces.h"

#include "battle/field/CollectDataAllUnit.h"
#include "battle/stats/StatsUnitController.h"
#include "engine/figures/SkeletonAnimation.h"

std::vector<Face> FacesOnField() {
  std::vector<Face> faces;
  if (!CollectDataAllUnit::Instance) return faces;
  for (const UnitTag side : {UnitTag::Enemy, UnitTag::Player}) {
    for (const StatsUnitController* unit : CollectDataAllUnit::Instance->GetMyListAliveSummoned(side)) {
      Object& body = unit->object();
      const auto* figure = body.GetInChildren<SkeletonAnimation>();
      if (!figure) continue;
      const Rect bounds = figure->Bounds();
      const float top = bounds.Max().y;
      const bool isBoss = top > kBossHeight;
      const Vec2 size = isBoss ? Vec2{bounds.w * 0.8f, top * 0.9f} : Vec2{bounds.w, top} / 2;
      faces.push_back({&body, Rect::Around(figure->object().Position() + Vec2{0, top * 0.68f}, size), isBoss});
    }
  }
  return faces;
}
