#pragma once

#include "battle/waves/ModuleWave.h"

class DataWorldBoss;

// A battle against a world boss in its cave. It leaves the saved wave as it is, and afterwards the game is set for normal waves again.
class ModuleWorldBossWave : public ModuleWave {
 public:
  using ModuleWave::ModuleWave;

  // Starts one. Does nothing while another battle runs.
  static void Fight(const DataWorldBoss& boss);

  void StartBattle() override;
  void EnemiesSet(int wave) override;
  void StartWave() override;
  void BattleEnd() override;
  void ExitBattle() override;
  std::string_view PriceOfExit() const override { return "A boss that you leave pays no reward."; }
};
