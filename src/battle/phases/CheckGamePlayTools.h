#pragma once

#include "app/debug/Tester.h"
#include "battle/damage/DamageLogControl.h"
#include "battle/phases/BattleControllerBase.h"

// Which optional tools the battle has to feed. The game has no simulations yet.
struct CheckGamePlayTools {
  static bool IsTester() { return Tester::Instance; }
  static bool IsBattleResult_1() { return BattleControllerBase::instance; }
  static bool IsSimulateSingleHero() { return false; }
  static bool IsSimulateGroupHero() { return false; }
  static bool IsDamageLogs() { return DamageLogControl::Instance; }
};
