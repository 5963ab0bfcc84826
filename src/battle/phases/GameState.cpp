/*
 * Runs phase steps after a delay, one pending at a time, and can skip ahead to the prepare phase.
 */
#include "battle/phases/GameState.h"

#include "app/helpers/Extension.h"

bool Extension::IsCurrentGameStateEqual(StateGame state) { return GameState::Instance ? GameState::Is(state) : state == StateGame::None; }

void GameState::HurryToPreparePhase() {
  if (state == StateGame::LosePhase || state == StateGame::VictoryPhase) WhenEndPhase();
  // Checked anew, so a state that has just become EndPhase moves on in the same call.
  if (state == StateGame::EndPhase) WhenPreparePhase();
}

void GameState::Schedule(Step step, float delay) {
  // A newer step replaces the waiting one.
  pendingStep_.Stop();
  pendingStep_ = StartRoutine(RunLater([this, step] { (this->*step)(); }, delay));
}

Routine GameState::RunLater(std::function<void()> action, float delay) {
  co_await EndOfFrame();
  co_await Seconds(delay);
  action();
}
