#pragma once

#include <vector>

#include "definitions/types/Enums.h"
#include "engine/data/Fields.h"

// Whom a skill may hit. The order of each list is the order of preference.
struct TargetSkill {
  std::vector<UnitGenre> isAttackOnGround;
  std::vector<UnitGenre> isAttackOnSky;
  std::vector<AttackType> isAttackTargets;

  bool CheckTargetCastleOnGroundFirst() const { return !isAttackOnGround.empty() && isAttackOnGround.front() == UnitGenre::Castle; }
  bool CheckTargetCastleOnSkyFirst() const { return !isAttackOnSky.empty() && isAttackOnSky.front() == UnitGenre::Castle; }

  FIELDS(isAttackOnGround, isAttackOnSky, isAttackTargets);
};
