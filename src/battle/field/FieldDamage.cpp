#include "battle/field/FieldDamage.h"

#include "battle/field/AreaUnit.h"
#include "definitions/random/RandomSystemSeed.h"
#include "engine/math/Numbers.h"

FieldDamagePosition FieldDamage::GetRandomPositionInField(float share) const {
  using RandomSystemSeed::RandomRange;
  constexpr float kVerge = 0.3f, kSky = 5;
  const AreaUnit& area = *AreaUnit::Instance;
  const float x = RandomRange(SeedType::Position, pos1XY.x, Lerp(pos1XY.x, pos2YX.x, share));
  const float y = RandomRange(SeedType::Position, area.MinGround_Y + kVerge, area.MaxGround_Y - kVerge);
  return {{x, y}, {x, y + kSky}};
}
