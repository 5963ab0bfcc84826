#include "battle/stats/PlayerUnitStats.h"

#include "battle/field/UnitContracts.h"
#include "battle/phases/GameState.h"
#include "battle/units/IClone.h"

void StatsPlayerUnitController::InitAs(UnitType kind, UnitStand stand) {
  dataUnit = clone->datatypeUnit;
  dataUnit.unitStand = stand;
  TakeLevel(kind);
  SetBaseStats();
  StatsUnitController::Init();
}

void StatsHeroUnitController::OnStart() { GameState::Instance->EndPhase.Add(this, &StatsHeroUnitController::Init); }

void StatsUnitLeaderController::Init() { InitAs(UnitType::Leader, clone->datatypeUnit.unitStand); }

bool StatsUnitLeaderController::IsUnitDie() const { return clone && takeDamaged()->IsUnitDieCheck(); }
