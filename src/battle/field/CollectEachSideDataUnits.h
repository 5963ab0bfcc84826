#pragma once

#include <optional>
#include <vector>

#include "definitions/types/TargetSkill.h"
#include "engine/core/Component.h"

class StatsUnitController;

// The answer to a question about units. It has no empty entries and is good for the present frame only.
using UnitList = std::vector<StatsUnitController*>;

// Everybody on one side. Those who walk ("summons": wave enemies, summoned units and leaders) are listed for one battle; those on the
// castle stay until their place removes them.
class CollectEachSideDataUnits : public Component {
 public:
  using Roster = std::vector<Ref<StatsUnitController>>;

  UnitTag unitTag = UnitTag::None;
  Roster unitSummonAlive;
  Roster unitHero;
  Roster unitTownArcher;
  Roster unitTower;
  Roster unitLeader;
  Ref<StatsUnitController> castle;

  void OnStart() override;
  void WhenEnd();

  void AddUnitSummonDie(StatsUnitController& unit);
  void RemoveHero(StatsUnitController* unit);
  void RemoveTower(StatsUnitController* unit);
  void RemoveLeader(StatsUnitController* unit);
  // Somebody of this side is still on the field.
  bool IsAlive() const;

  // Those of this side whom a skill at `myPos` may aim at: walkers, flyers, then the castle, which is never too far away.
  UnitList GetUnits(const TargetSkill& targetSkill, float range, std::optional<Vec2> myPos) const;
  StatsUnitController* GetUnit(const TargetSkill& targetSkill, float range, std::optional<Vec2> myPos) const;

 private:
  void AppendCandidates(UnitList& found, UnitStand stand, const TargetSkill& targetSkill, float range, std::optional<Vec2> myPos) const;
};
