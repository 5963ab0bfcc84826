#include "battle/field/CollectDataAllUnit.h"

#include "app/helpers/Extension.h"
#include "app/settings/OptionTestPerformance.h"
#include "battle/Upstairs.h"
#include "battle/field/ExtensionRangeAttackUnit.h"
#include "battle/field/UnitContracts.h"
#include "battle/phases/GameState.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/waves/EnemySpawnController.h"
#include "battle/waves/T_WaveControl.h"
#include "definitions/formulas/FormulaCalculate.h"
#include "skills/status/ProcReceiver.h"

namespace {

using Side = CollectEachSideDataUnits;

bool IsAgainstPlayer() { return Extension::IsCurrentBattleMode(BattleMode::PVPMode); }

// Forgets those who have left the field or the side without saying so.
void SummonAliveCheck(Side& side) {
  if (!GameState::IsPlaying()) return;
  std::erase_if(side.unitSummonAlive, [&side](const StatsUnitController* unit) {
    return !unit || !unit->object().IsActiveInHierarchy() || unit->unitTag != side.unitTag || unit->isDie;
  });
}

UnitList LivingAround(UnitList units, Vec2 center, float radius) {
  std::erase_if(units, [=](const StatsUnitController* unit) {
    return !ExtensionRangeAttackUnit::IsRange(unit->Position(), center, radius) || unit->IsUnitDie();
  });
  return units;
}

}  // namespace

void CollectDataAllUnit::OnStart() { GameState::Instance->PlayingPhase.Add(this, &CollectDataAllUnit::StartSweep); }

Side* CollectDataAllUnit::SelectTeam(UnitTag unitTag, bool oppositeTeam) const {
  if (oppositeTeam) unitTag = Extension::GetOppositeTag(unitTag);
  return unitTag == UnitTag::Player ? playerSide.Get() : unitTag == UnitTag::Enemy ? enemySide.Get() : nullptr;
}

void CollectDataAllUnit::AddTypeSummonAlive(UnitTag unitTag, StatsUnitController& unit) {
  Side* side = SelectTeam(unitTag);
  if (!side) return;
  side->unitSummonAlive.emplace_back(&unit);
  SummonAliveCheck(*side);
  if (unitTag == UnitTag::Enemy && !IsAgainstPlayer()) Upstairs::EnemySpawned();
}

void CollectDataAllUnit::AddUnitSummonDie(UnitTag unitTag, StatsUnitController& unit) {
  Side* side = SelectTeam(unitTag);
  if (!side) return;
  side->AddUnitSummonDie(unit);
  SummonAliveCheck(*side);
  if (!IsAgainstPlayer()) EndWaveCheck();
}

void CollectDataAllUnit::AddCastle(StatsUnitController& unit) {
  if (Side* side = SelectTeam(unit.unitTag)) side->castle = &unit;
}

void CollectDataAllUnit::AddHero(StatsUnitController& unit) { Enlist(&Side::unitHero, unit); }
void CollectDataAllUnit::AddTower(StatsUnitController& unit) { Enlist(&Side::unitTower, unit); }
void CollectDataAllUnit::AddTownArcher(StatsUnitController& unit) { Enlist(&Side::unitTownArcher, unit); }
void CollectDataAllUnit::AddLeader(StatsUnitController& unit) { Enlist(&Side::unitLeader, unit); }

void CollectDataAllUnit::Enlist(RosterOf roster, StatsUnitController& unit) {
  Side* side = SelectTeam(unit.unitTag);
  if (!side) return;
  Roster& members = side->*roster;
  std::erase(members, nullptr);
  if (std::ranges::find(members, &unit, &Ref<StatsUnitController>::Get) == members.end()) members.emplace_back(&unit);
}

void CollectDataAllUnit::RemoveHero(StatsUnitController& unit) {
  if (Side* side = SelectTeam(unit.unitTag)) side->RemoveHero(&unit);
}

void CollectDataAllUnit::RemoveTower(StatsUnitController& unit) {
  if (Side* side = SelectTeam(unit.unitTag)) side->RemoveTower(&unit);
}

void CollectDataAllUnit::SwapUnitTeam(StatsUnitController& unit) {
  Side* oldSide = SelectTeam(unit.unitTag);
  if (!oldSide || unit.dataUnit.unitType != UnitType::Summon) return;
  oldSide->AddUnitSummonDie(unit);
  unit.unitTag = Extension::GetOppositeTag(unit.unitTag);
  unit.ExecuteCharm();
  AddTypeSummonAlive(unit.unitTag, unit);
  SummonAliveCheck(*oldSide);
  EndWaveCheck();
}

UnitList CollectDataAllUnit::Members(UnitTag unitTag, std::initializer_list<RosterOf> rosters, bool addCastle) const {
  UnitList members;
  const Side* side = SelectTeam(unitTag);
  if (!side) return members;
  for (const RosterOf roster : rosters) {
    members.reserve(members.size() + (side->*roster).size() + 1);
    for (StatsUnitController* unit : side->*roster) {
      if (unit) members.push_back(unit);
    }
  }
  if (addCastle && side->castle) members.push_back(side->castle);
  return members;
}

StatsUnitController* CollectDataAllUnit::GetEnemyCastle(UnitTag selfUnitTag) const {
  return GetMyCastle(Extension::GetOppositeTag(selfUnitTag));
}

StatsUnitController* CollectDataAllUnit::GetMyCastle(UnitTag unitTag) const {
  const Side* side = SelectTeam(unitTag);
  return side ? side->castle.Get() : nullptr;
}

UnitList CollectDataAllUnit::GetMyHero(UnitTag unitTag) const { return Members(unitTag, {&Side::unitHero}); }
UnitList CollectDataAllUnit::GetTower(UnitTag unitTag) const { return Members(unitTag, {&Side::unitTower}); }
UnitList CollectDataAllUnit::GetLeader(UnitTag unitTag) const { return Members(unitTag, {&Side::unitLeader}); }
UnitList CollectDataAllUnit::GetTownArcher(UnitTag unitTag) const { return Members(unitTag, {&Side::unitTownArcher}); }
UnitList CollectDataAllUnit::GetMyListAliveSummoned(UnitTag unitTag) const { return Members(unitTag, {&Side::unitSummonAlive}); }

UnitList CollectDataAllUnit::GetListTargetSummonedByTag(UnitTag selfUnitTag) const {
  return GetMyListAliveSummoned(Extension::GetOppositeTag(selfUnitTag));
}

UnitList CollectDataAllUnit::GetListTargetOpenTo(ProcAttack effect, UnitTag selfUnitTag) const {
  UnitList targets = GetListTargetSummonedByTag(selfUnitTag);
  std::erase_if(targets,
                [effect](const StatsUnitController* unit) { return !unit->procReceiver() || unit->procReceiver()->IsImmuneTo(effect); });
  return targets;
}

UnitList CollectDataAllUnit::GetMyListUnitAlliance(UnitTag selfUnitTag, bool addCastle) const {
  return Members(selfUnitTag, {&Side::unitSummonAlive}, addCastle);
}

UnitList CollectDataAllUnit::GetMyTeam(UnitTag unitTag) const {
  return Members(unitTag, {&Side::unitSummonAlive, &Side::unitHero, &Side::unitTower, &Side::unitTownArcher, &Side::unitLeader}, true);
}

UnitList CollectDataAllUnit::GetMyUnitByElement(UnitTag unitTag, Elements element) const {
  UnitList team = GetMyTeam(unitTag);
  std::erase_if(team, [element](const StatsUnitController* unit) { return unit->dataUnit.element != element; });
  return team;
}

UnitList CollectDataAllUnit::DefineGroupTarget(BuffTargetGroup group, UnitTag unitTagFind) const {
  switch (group) {
    case BuffTargetGroup::World: {
      UnitList everybody = GetMyTeam(UnitTag::Player);
      std::ranges::copy(GetMyTeam(UnitTag::Enemy), std::back_inserter(everybody));
      return everybody;
    }
    case BuffTargetGroup::MyTeam:
      return GetMyTeam(unitTagFind);
    case BuffTargetGroup::Castle:
      return Members(unitTagFind, {}, true);
    case BuffTargetGroup::TownArcher:
      return GetTownArcher(unitTagFind);
    case BuffTargetGroup::Hero:
      return GetMyHero(unitTagFind);
    case BuffTargetGroup::Tower:
      return GetTower(unitTagFind);
    case BuffTargetGroup::Summoned:
      return GetMyListAliveSummoned(unitTagFind);
    case BuffTargetGroup::Leader:
      return GetLeader(unitTagFind);
    default:
      const std::optional<Elements> element = FormulaCalculate::UnitElementBuffGroup(group);
      return element ? GetMyUnitByElement(unitTagFind, *element) : UnitList();
  }
}

UnitList CollectDataAllUnit::DefineDivisionTarget(const UnitList& units, std::span<const Division> divisionTargets) {
  static constexpr Division kAll[] = {Division::All};
  if (divisionTargets.empty()) divisionTargets = kAll;
  UnitList chosen;
  for (StatsUnitController* unit : units) {
    if (unit->IsUnitDie()) continue;
    for (const Division division : divisionTargets) {
      if (division == Division::All || division == unit->dataUnit.division) chosen.push_back(unit);
    }
  }
  return chosen;
}

UnitList CollectDataAllUnit::NearTarget(const UnitList& team, Vec2 myPos, float range) {
  UnitList near;
  for (StatsUnitController* unit : team) {
    if (ExtensionRangeAttackUnit::IsRange(unit->GetTransformPos(0, UnitStand::Ground), myPos, range)) near.push_back(unit);
  }
  return near;
}

UnitList CollectDataAllUnit::FindTargetsNearBy(UnitTag targetTag, const Object& center, float radius) const {
  return LivingAround(GetMyListUnitAlliance(targetTag, true), center.Position(), radius);
}

UnitList CollectDataAllUnit::FindTargetsNearBy(UnitTag targetTag, Vec2 pos, float radius) const {
  UnitList found = LivingAround(GetMyListUnitAlliance(targetTag, true), pos, radius);
  std::ranges::reverse(found);
  return found;
}

StatsUnitController* CollectDataAllUnit::GetTargetUnit(UnitTag selfTag, const TargetSkill& targetSkill, float range,
                                                       std::optional<Vec2> myPos) const {
  const Side* foes = SelectTeam(selfTag, true);
  if (!foes || OptionTestPerformance::IsOn(&OptionTestPerformance::isCantFindTarget_8)) return nullptr;
  StatsUnitController* target = foes->GetUnit(targetSkill, range, myPos);
  return target && !target->IsUnitDie() ? target : nullptr;
}

UnitList CollectDataAllUnit::GetTargetUnits(UnitTag selfTag, const TargetSkill& targetSkill, float range, std::optional<Vec2> myPos) const {
  const Side* foes = SelectTeam(selfTag, true);
  return foes ? foes->GetUnits(targetSkill, range, myPos) : UnitList();
}

void CollectDataAllUnit::EndWaveCheck() const {
  if (!GameState::IsPlaying() || !EnemySpawnController::Instance || !EnemySpawnController::Instance->IsSummonFinished) return;
  if (!enemySide->IsAlive()) T_WaveControl::instance->EndBattle();
}

void CollectDataAllUnit::StartSweep() {
  sweep_.Stop();
  sweep_ = StartRoutine(ClearUnitBug());
}

// A battle must end even if a death went unreported, or if the last enemy was dead before the spawner knew that it was the last.
Routine CollectDataAllUnit::ClearUnitBug() {
  while (GameState::IsPlaying()) {
    co_await Seconds(1);
    for (const UnitTag side : {UnitTag::Player, UnitTag::Enemy}) {
      for (StatsUnitController* unit : GetMyListAliveSummoned(side)) {
        if (unit->isDie && unit->object().IsActiveInHierarchy()) unit->takeDamaged()->UnitDie(false);
      }
    }
    if (!IsAgainstPlayer()) EndWaveCheck();
    co_await EndOfFrame();
  }
}
