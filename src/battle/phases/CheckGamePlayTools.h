#pragma once

#include "app/debug/Tester.h"
#include "battle/phases/BattleControllerBase.h"

// A developer's simulation that has taken the battle over: it brings the enemies, and decides what follows the end.
class IBattleSimulation {
 public:
  virtual ~IBattleSimulation() = default;

  virtual void SpawnUnitTestSimulate() = 0;
  // Tells whether the enemy is to suffer the hit as well.
  virtual bool RecordHit(const DamageData& hit) = 0;
  virtual void EndBattle(bool isWin) = 0;
};

// Which optional tools the battle has to feed.
struct CheckGamePlayTools {
  // The one that is running; null in a player's game.
  static inline Ref<IBattleSimulation> simulation;

  static bool IsBattleResult_1() { return BattleControllerBase::instance; }
};
