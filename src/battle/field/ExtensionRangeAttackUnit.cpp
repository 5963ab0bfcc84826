#include "battle/field/ExtensionRangeAttackUnit.h"

#include "battle/stats/StatsUnitController.h"

float ExtensionRangeAttackUnit::GetAttackRange(const StatsUnitController& statsUnitController, Stats2Chanel skillRange) {
  return statsUnitController.GetStatOnBattle(ModifyStatsType::AttackRang, skillRange) + RANGE_GAP;
}
