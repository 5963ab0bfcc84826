#pragma once

#include "battle/waves/ModuleWave.h"

// The numbered waves. Winning the saved one is the only thing that raises it.
class ModuleNormalWave : public ModuleWave {
 public:
  using ModuleWave::ModuleWave;

  void StartBattle() override;
  void EnemiesSet(int wave) override;
  void StartWave() override;
  void BattleEnd() override;

 private:
  void Win();
  void Lose();
};
