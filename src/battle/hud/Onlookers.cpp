#include "battle/hud/Onlookers.h"

#include "engine/figures/SkeletonGraphic.h"

void AddOnlookers(Object& parent, Vec2 feet, float scale, std::string_view animation) {
  constexpr std::pair<const char*, float> kPlaces[]{{"figures/h002", -235}, {"figures/h001", 235}, {"figures/h003", 0}};
  const Vec2 room = Vec2{360, 340} * scale;
  for (const auto& [name, x] : kPlaces) {
    SkeletonGraphic& hero = AddFigure(parent, Figure(name), Box::Around(feet + Vec2{x * scale, -room.y / 2}, room), animation);
    hero.maxPixelsPerUnit = 228 * scale;
    if (x > 0) hero.object().localScale.x = -1;
  }
}
