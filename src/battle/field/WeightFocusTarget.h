#pragma once

#include <optional>
#include <span>
#include <vector>

#include "definitions/types/TargetSkill.h"
#include "engine/math/Vec2.h"

class StatsUnitController;

// Picks one of several targets by chance, so that a castle full of archers spreads its shots. Nearness counts most, then the skill's
// order of genres, then the target's own rank.
namespace WeightFocusTarget {

struct WeightGenre {
  StatsUnitController* unit = nullptr;
  UnitGenre genre = UnitGenre::Normal;
  int weight = 0;

  int Weight() const { return weight; }
};

std::vector<WeightGenre> CreateWeight(std::span<StatsUnitController* const> units, const TargetSkill& targetSkill,
                                      std::optional<Vec2> myPos);
void CreateWeightByOrder(std::span<WeightGenre> weights, std::span<const UnitGenre> order, int addition);
StatsUnitController* SelectByWeightAndValue(std::span<StatsUnitController* const> units, const TargetSkill& targetSkill,
                                            std::optional<Vec2> myPos);

}  // namespace WeightFocusTarget
