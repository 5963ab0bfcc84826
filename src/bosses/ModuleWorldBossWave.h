#pragma once

#include "battle/waves/ModuleWave.h"

// The rounds against a world boss. The game has none yet, so no battle of this mode starts.
class ModuleWorldBossWave : public ModuleWave {
 public:
  using ModuleWave::ModuleWave;

  void StartBattle() override {}
  void StartBattleReplay() override {}
  void EnemiesSet(int /*wave*/) override {}
  void StartWave() override {}
  void BattleEnd() override {}
};
