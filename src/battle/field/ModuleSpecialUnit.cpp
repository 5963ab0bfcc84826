#include "battle/field/ModuleSpecialUnit.h"

#include "battle/field/AreaUnit.h"
#include "definitions/random/RandomSystemSeed.h"
#include "definitions/units/DatatypeUnit.h"

namespace ModuleSpecialUnit {
namespace {

float Draw(float min, float max) { return RandomSystemSeed::RandomRange(SeedType::Position, min, max); }

}  // namespace

Vec2 StartingPlace(const DatatypeUnit& unit, Vec2 spawnPoint) {
  if (unit.unitStand != UnitStand::Sky) return spawnPoint;
  const AreaUnit& area = *AreaUnit::Instance;
  Vec2 place = spawnPoint + Vec2{FLY_HIGH, FLY_HIGH + Draw(-1, 0.5f)};
  if (place.y < area.MinAir_Y || place.y > area.MaxAir_Y) place.y = Draw(area.MinAir_Y, area.MaxAir_Y);
  // A boss is so tall that it would fight behind the interface.
  if (unit.unitGenre == UnitGenre::Boss) place.y = area.MinAir_Y;
  return place;
}

}  // namespace ModuleSpecialUnit
