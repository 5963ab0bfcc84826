#pragma once

#include "battle/phases/GameState.h"

// Who is called at each change of phase in the main scene, and in which order. Whoever needs a fixed place adds a line here; everybody
// else subscribes to the events.
class MainGameState : public GameState {
 public:
  void WhenPreparePhase() override;
  void WhenWaveGeneratePhase() override;
  void WhenPlayingPhase() override;
  void WhenWaveClear() override;
  void WhenLoseBattle() override;
  void WhenEndPhase() override;
  void GameStateCheckNavOnPrepare() override;

 private:
  void LeaveBattle(StateGame outcome, const Event<>& event);
};
