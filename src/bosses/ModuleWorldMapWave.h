#pragma once

#include "battle/waves/ModuleWave.h"

// The battles for the lands of the world map. The game has none yet, so no battle of this mode starts.
class ModuleWorldMapWave : public ModuleWave {
 public:
  using ModuleWave::ModuleWave;

  void StartBattle() override {}
  void StartBattleReplay() override {}
  void EnemiesSet(int /*wave*/) override {}
  void StartWave() override {}
  void BattleEnd() override {}
};
