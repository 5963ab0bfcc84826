#pragma once

#include "battle/phases/GameState.h"

// The phases of a battle in the arena: nothing is saved, earned or taught here.
class PVPGameState : public GameState {
 public:
  void WhenPreparePhase() override;
  void WhenWaveGeneratePhase() override;
  void WhenPlayingPhase() override;
  void WhenWaveClear() override { LeaveBattle(StateGame::VictoryPhase, VictoryPhase); }
  void WhenLoseBattle() override { LeaveBattle(StateGame::LosePhase, LosePhase); }
  void WhenEndPhase() override;

 private:
  void LeaveBattle(StateGame outcome, const Event<>& event);
};
