#pragma once

#include <string>

#include "definitions/types/Effect.h"
#include "engine/data/Fields.h"
#include "engine/math/Vec2.h"

// A weapon that shows in a unit's hand while it casts. Without an effect there is none.
struct SkeletonWeaponData {
  Effect effect;
  // It stands at the first bone and turns with the second, or with the first if there is no second.
  std::string weaponBoneName;
  std::string headBoneName;
  // Seconds before it appears or goes.
  float waitTime = 0;
  Vec2 positionOffset;

  FIELDS(effect, weaponBoneName, headBoneName, waitTime, positionOffset);
};
