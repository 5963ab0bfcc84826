#include "battle/stats/StatsUnitController.h"

#include "battle/stats/UnitCalcStats.h"
#include "battle/stats/UpgradeStatUnit.h"
#include "battle/units/IClone.h"

void StatsUnitController::Init() {
  isDie = false;
  lastPostDie = Position();
}

void StatsUnitController::TakeLevel(UnitType powerKind) {
  UpgradeStatUnit& level = *clone->UpgradeStatUnit();
  levelUnit = level.myLevel;
  powerUnit = level.GetPowerUnit(powerKind);
}

void StatsUnitController::SetBaseStats() {
  using enum ModifyStatsType;
  stats.clear();
  for (const ModifyStatsType type :
       {Damage, CriRate, CriDMG, Defense, HP, MoveSpeed, Cooldown, AttackSpeed, SkillCost, SkillDMG, AttackRang})
    stats.push_back(UnitCalcStats::GetStatOptionUnit(*this, type));
}

float StatsUnitController::GetStatOnBattle(ModifyStatsType type, Stats2Chanel outsource) const {
  return UnitCalcStats::GetStatOnBattle(UnitCalcStats::FindStatOption(stats, type) + outsource, *clone, type);
}

Vec2 StatsUnitController::GetTransformPos(float /*y*/, UnitStand /*unitStand*/) const { return Position(); }

UnitBuffReceiver* StatsUnitController::unitBuffReceiver() const { return clone->UnitBuffReceiver(); }
ProcReceiver* StatsUnitController::procReceiver() const { return clone->ProcReceiver(); }
ITakeDamaged* StatsUnitController::takeDamaged() const { return clone ? clone->takeDamaged() : nullptr; }
