#pragma once

#include "battle/waves/ModuleWave.h"

// The battle for a land of the world map. It leaves the saved wave as it is; the castle stands in that land until the result is closed.
class ModuleWorldMapWave : public ModuleWave {
 public:
  using ModuleWave::ModuleWave;

  void StartBattle() override;
  void EnemiesSet(int wave) override;
  void StartWave() override;
  void BattleEnd() override;
  void ExitBattle() override;
};
