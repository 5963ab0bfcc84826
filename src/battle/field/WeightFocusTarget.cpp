/*
 * Turns a list of candidates into weights and picks one of them. CreateWeight skips the dead,
 * starts from genre and value, adds nearness if a position is given, and lets CreateWeightByOrder
 * raise the genres that the skill names. SelectByWeightAndValue hands the weights to WeightSelect
 * and returns null when it chooses nobody.
 */
#include "battle/field/WeightFocusTarget.h"

#include "app/helpers/Extension.h"
#include "app/helpers/JMath.h"
#include "battle/stats/StatsUnitController.h"

namespace WeightFocusTarget {
namespace {

constexpr float kWeightlessDistance = 20;
constexpr float kWeightPerUnitNearer = 500;
constexpr int kGroundListBonus = 10;

}  // namespace

std::vector<WeightGenre> CreateWeight(std::span<StatsUnitController* const> units, const TargetSkill& targetSkill,
                                      std::optional<Vec2> myPos) {
  std::vector<WeightGenre> weights;
  weights.reserve(units.size());
  for (StatsUnitController* unit : units) {
    if (unit->isDie) continue;
    int weight = Extension::WeightUnit(unit->dataUnit.unitGenre, unit->dataUnit.unitValue);
    // At a distance of 5 this adds (20 - 5) * 500 = 7500, at 20 nothing, and at 22 it takes 1000
    // away.
    if (myPos) weight += JMath::JRoundToInt((kWeightlessDistance - Distance(unit->Position(), *myPos)) * kWeightPerUnitNearer);
    weights.push_back({unit, unit->dataUnit.unitGenre, weight});
  }
  CreateWeightByOrder(weights, targetSkill.isAttackOnGround, kGroundListBonus);
  CreateWeightByOrder(weights, targetSkill.isAttackOnSky, 0);
  return weights;
}

void CreateWeightByOrder(std::span<WeightGenre> weights, std::span<const UnitGenre> order, int addition) {
  std::array<int, static_cast<size_t>(UnitGenre::WorldBoss) + 1> bonus{};
  // First place on the ground list gives 110 * 10 = 1100 and second place 990, while first place
  // on the sky list gives 1000. A genre in both lists collects both.
  for (int i = 0; i < std::ssize(order); ++i) bonus.at(static_cast<size_t>(order[i])) += (addition + 100) * std::abs(10 - i);
  for (WeightGenre& entry : weights) entry.weight += bonus.at(static_cast<size_t>(entry.genre));
}

StatsUnitController* SelectByWeightAndValue(std::span<StatsUnitController* const> units, const TargetSkill& targetSkill,
                                            std::optional<Vec2> myPos) {
  const std::vector<WeightGenre> weights = CreateWeight(units, targetSkill, myPos);
  const WeightGenre* chosen = Extension::WeightSelect(weights);
  return chosen ? chosen->unit : nullptr;
}

}  // namespace WeightFocusTarget
