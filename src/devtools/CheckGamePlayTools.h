#pragma once

#include "battle/phases/BattleControllerBase.h"
#include "devtools/Tester.h"
#include "town/CountUnitKill.h"
#include "town/ItemDrop.h"

// Which optional tools the battle has to feed. The game has no simulations and no damage log yet.
struct CheckGamePlayTools {
  static bool IsTester() { return Tester::Instance; }
  static bool IsBattleResult_1() { return BattleControllerBase::instance; }
  static bool IsSimulateSingleHero() { return false; }
  static bool IsSimulateGroupHero() { return false; }
  static bool IsCountUnitKill() { return CountUnitKill::Instance; }
  static bool IsDamageLogs() { return false; }
  static bool IsItemDrop() { return ItemDrop::Instance; }
};
