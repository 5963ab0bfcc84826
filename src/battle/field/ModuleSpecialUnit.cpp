#include "battle/field/ModuleSpecialUnit.h"

#include "battle/field/AreaUnit.h"
#include "definitions/random/RandomSystemSeed.h"
#include "definitions/units/DatatypeUnit.h"

namespace ModuleSpecialUnit {
namespace {

constexpr std::string_view kLowFlyer = "e032", kOffCentreFlyer = "e035";

float Draw(float min, float max) { return RandomSystemSeed::RandomRange(SeedType::Position, min, max); }

}  // namespace

Vec2 StartingPlace(const DatatypeUnit& unit, Vec2 spawnPoint) {
  Vec2 place = spawnPoint;
  if (unit.unitStand == UnitStand::Sky) {
    const AreaUnit& area = *AreaUnit::Instance;
    place += {FLY_HIGH, FLY_HIGH + Draw(-1, 0.5f)};
    if (place.y < area.MinAir_Y || place.y > area.MaxAir_Y) place.y = Draw(area.MinAir_Y, area.MaxAir_Y);
    if (unit.unitID == kLowFlyer) place.y -= 1.5f;
  }
  if (unit.unitName == "Wall") place.x += FLY_HIGH + Draw(-1, 1);
  return place;
}

Vec2 FigureOffset(const DatatypeUnit& unit) {
  return unit.unitStand == UnitStand::Sky && unit.unitID == kOffCentreFlyer ? Vec2{3, -4} : Vec2{};
}

}  // namespace ModuleSpecialUnit
