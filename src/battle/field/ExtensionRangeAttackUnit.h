#pragma once

#include "definitions/types/Stats2Chanel.h"
#include "engine/math/Vec2.h"

class StatsUnitController;

// Every range test of the battle. The gap makes a walker stop a little inside its range rather than on its very edge.
namespace ExtensionRangeAttackUnit {

inline constexpr float RANGE_GAP = 0.05f;

constexpr bool IsRange(float distance, float range) { return distance <= range - RANGE_GAP; }
inline bool IsRange(Vec2 posA, Vec2 posB, float range) { return IsRange(Distance(posA, posB), range); }

// With the gap added, so that a target exactly at the skill's range is in range.
float GetAttackRange(const StatsUnitController& statsUnitController, Stats2Chanel skillRange);

}  // namespace ExtensionRangeAttackUnit
