#include "battle/field/CollectEachSideDataUnits.h"

#include "battle/field/WeightFocusTarget.h"
#include "battle/phases/GameState.h"
#include "battle/stats/StatsUnitController.h"

namespace {

// Whoever stands this near to its own castle can be aimed at from anywhere.
constexpr float kBeforeTheGate = 3;

void Remove(CollectEachSideDataUnits::Roster& roster, const StatsUnitController* unit) {
  std::erase_if(roster, [unit](const StatsUnitController* entry) { return !entry || entry == unit; });
}

bool StandsBeforeTheGate(const StatsUnitController& unit, Vec2 position, const StatsUnitController* castle) {
  if (!castle) return false;
  const Vec2 gate = castle->GetTransformPos(0, UnitStand::Ground);
  return std::abs(gate.x - position.x) <= kBeforeTheGate && Distance(gate, unit.GetTransformPos(0, UnitStand::Ground)) <= kBeforeTheGate;
}

}  // namespace

void CollectEachSideDataUnits::OnStart() { GameState::Instance->ClearPhase.Add(this, &CollectEachSideDataUnits::WhenEnd); }

void CollectEachSideDataUnits::WhenEnd() { unitSummonAlive.clear(); }

void CollectEachSideDataUnits::AddUnitSummonDie(StatsUnitController& unit) {
  Remove(unitSummonAlive, &unit);
  if (unit.dataUnit.unitType == UnitType::Leader) RemoveLeader(&unit);
}

void CollectEachSideDataUnits::RemoveHero(StatsUnitController* unit) { Remove(unitHero, unit); }
void CollectEachSideDataUnits::RemoveTower(StatsUnitController* unit) { Remove(unitTower, unit); }
void CollectEachSideDataUnits::RemoveLeader(StatsUnitController* unit) { Remove(unitLeader, unit); }

bool CollectEachSideDataUnits::IsAlive() const {
  return std::ranges::any_of(unitSummonAlive, [](const StatsUnitController* unit) { return unit && !unit->IsUnitDie(); });
}

UnitList CollectEachSideDataUnits::GetUnits(const TargetSkill& targetSkill, float range, std::optional<Vec2> myPos) const {
  UnitList found;
  AppendCandidates(found, UnitStand::Ground, targetSkill, range, myPos);
  if (!targetSkill.isAttackOnSky.empty()) AppendCandidates(found, UnitStand::Sky, targetSkill, range, myPos);
  if (castle) found.insert(found.end(), std::ranges::count(targetSkill.isAttackOnGround, UnitGenre::Castle), castle);
  return found;
}

// The sky list only says whether flyers are looked at: their genres are matched with the ground list too.
void CollectEachSideDataUnits::AppendCandidates(UnitList& found, UnitStand stand, const TargetSkill& targetSkill, float range,
                                                std::optional<Vec2> myPos) const {
  for (StatsUnitController* unit : unitSummonAlive) {
    if (!unit || unit->dataUnit.unitStand != stand) continue;
    const Vec2 position = unit->Position();
    if ((myPos && Distance(*myPos, position) > range && !StandsBeforeTheGate(*unit, position, castle)) || unit->IsUnitDie()) continue;
    found.reserve(unitSummonAlive.size() + 1);
    for (const UnitGenre genre : targetSkill.isAttackOnGround) {
      if (genre == unit->dataUnit.unitGenre) found.push_back(unit);
    }
  }
}

StatsUnitController* CollectEachSideDataUnits::GetUnit(const TargetSkill& targetSkill, float range, std::optional<Vec2> myPos) const {
  // All who have nobody in range ask in every frame.
  const UnitList candidates = GetUnits(targetSkill, range, myPos);
  return candidates.empty() ? nullptr : WeightFocusTarget::SelectByWeightAndValue(candidates, targetSkill, myPos);
}
