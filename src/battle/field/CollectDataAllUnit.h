#pragma once

#include <optional>
#include <span>

#include "battle/field/CollectEachSideDataUnits.h"

// The one place where the battle finds its units. Since it hears of every death, it is also who notices that a wave is beaten.
// Questions take the side of whoever asks; for a unit without a side the answer is empty.
class CollectDataAllUnit : public Component {
 public:
  static inline Ref<CollectDataAllUnit> Instance;

  Ref<CollectEachSideDataUnits> playerSide;
  Ref<CollectEachSideDataUnits> enemySide;

  void OnCreate() override { Instance = this; }
  void OnStart() override;

  CollectEachSideDataUnits* SelectTeam(UnitTag unitTag, bool oppositeTeam = false) const;

  void AddTypeSummonAlive(UnitTag unitTag, StatsUnitController& unit);
  void AddUnitSummonDie(UnitTag unitTag, StatsUnitController& unit);
  // These go by the unit's own side and hold it once, however often it is set up.
  void AddCastle(StatsUnitController& unit);
  void AddHero(StatsUnitController& unit);
  void AddTower(StatsUnitController& unit);
  void AddTownArcher(StatsUnitController& unit);
  void AddLeader(StatsUnitController& unit);
  void RemoveHero(StatsUnitController& unit);
  void RemoveTower(StatsUnitController& unit);
  // Charms an enemy or a summon; a second call brings it back.
  void SwapUnitTeam(StatsUnitController& unit);

  StatsUnitController* GetEnemyCastle(UnitTag selfUnitTag) const;
  StatsUnitController* GetMyCastle(UnitTag unitTag) const;
  UnitList GetMyHero(UnitTag unitTag) const;
  UnitList GetTower(UnitTag unitTag) const;
  UnitList GetLeader(UnitTag unitTag) const;
  UnitList GetTownArcher(UnitTag unitTag) const;
  UnitList GetMyListAliveSummoned(UnitTag unitTag) const;
  // The other side's walkers.
  UnitList GetListTargetSummonedByTag(UnitTag selfUnitTag) const;
  // Those of them on whom the status effect can take hold at all.
  UnitList GetListTargetOpenTo(ProcAttack effect, UnitTag selfUnitTag) const;
  UnitList GetMyListUnitAlliance(UnitTag selfUnitTag, bool addCastle) const;
  UnitList GetMyTeam(UnitTag unitTag) const;
  UnitList GetMyUnitByElement(UnitTag unitTag, Elements element) const;
  // Empty for Self: only the caller knows who that is.
  UnitList DefineGroupTarget(BuffTargetGroup group, UnitTag unitTagFind) const;
  // The living among `units`, once for each division that they belong to. No division means all.
  static UnitList DefineDivisionTarget(const UnitList& units, std::span<const Division> divisionTargets);
  static UnitList NearTarget(const UnitList& team, Vec2 myPos, float range);

  // The living walkers and the castle of the side `targetTag`: around an object first to last, around a point last to first.
  UnitList FindTargetsNearBy(UnitTag targetTag, const Object& center, float radius) const;
  UnitList FindTargetsNearBy(UnitTag targetTag, Vec2 pos, float radius) const;

  StatsUnitController* GetTargetUnit(UnitTag selfTag, const TargetSkill& targetSkill, float range, std::optional<Vec2> myPos) const;
  UnitList GetTargetUnits(UnitTag selfTag, const TargetSkill& targetSkill, float range, std::optional<Vec2> myPos) const;

  // Ends the battle when no enemy is left and none is still to come.
  void EndWaveCheck() const;

 private:
  using Roster = CollectEachSideDataUnits::Roster;
  using RosterOf = Roster CollectEachSideDataUnits::*;

  void Enlist(RosterOf roster, StatsUnitController& unit);
  UnitList Members(UnitTag unitTag, std::initializer_list<RosterOf> rosters, bool addCastle = false) const;
  void StartSweep();
  Routine ClearUnitBug();

  RoutineHandle sweep_;
};
