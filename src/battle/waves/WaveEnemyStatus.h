#pragma once

#include "battle/phases/GameState.h"
#include "battle/phases/GameStateActionCall.h"

// The enemies that wave skills add to one battle, and how many there are.
class WaveEnemyStatus : public GameStateActionCall {
 public:
  static inline Ref<WaveEnemyStatus> Instance;

  int AddAmountNormalEnemy = 0;
  int AddAmountEliteEnemy = 0;
  int AddAmountBossEnemy = 0;
  int amountEnemyByWaveGen = 0;
  int amountEnemyByWaveSkill = 0;

  void OnCreate() override { Instance = this; }
  void OnStart() override { GameState::Instance->EndPhase.Add(this, &WaveEnemyStatus::OnEndPhase); }
  void OnEndPhase() override {
    AddAmountNormalEnemy = AddAmountEliteEnemy = AddAmountBossEnemy = amountEnemyByWaveGen = amountEnemyByWaveSkill = 0;
  }
};
