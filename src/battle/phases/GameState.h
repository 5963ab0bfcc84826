#pragma once

#include "definitions/types/Enums.h"
#include "engine/core/Component.h"

// The phase machine of a battle scene:
//
//   Prepare -> WaveGenerate -> Playing -> Victory or Lose -(1 s)-> End -(0.2 s)-> Prepare
//
// A wave module decides when a battle begins and how it ends; the rest follows by itself, so the prepare phase always comes back. At each
// change a scene's own machine calls those whose order matters, and raises an event for everybody else. The first prepare phase is silent.
class GameState : public Component {
 public:
  static inline Ref<GameState> Instance;

  // False where there is no phase machine.
  static bool Is(StateGame phase) {
    const GameState* machine = Instance;
    return machine && machine->state == phase;
  }
  static bool IsPlaying() { return Is(StateGame::PlayingPhase); }

  StateGame state = StateGame::PreparePhase;

  // Just before PreparePhase.
  Event<> ClearPhase;
  Event<> PreparePhase;
  // A tenth of a second late, when the battle is already being played.
  Event<> WaveGeneratePhase;
  // Before the player's units are made ready.
  Event<> PlayingPhase;
  Event<> LosePhase;
  Event<> VictoryPhase;
  Event<> EndPhase;

  void OnCreate() override { Instance = this; }

  // For what sets fighters up anew and may come at any moment, such as an answer of the cloud: it must not turn a battle. Between battles
  // it is done at once, otherwise in the next prepare phase, when everybody is ready. The arguments are those of Event::Add.
  template <class... Handler>
  void AtRest(Handler&&... handler) {
    waitingForRest_.Add(std::forward<Handler>(handler)...);
    if (state == StateGame::PreparePhase) DoWhatHasWaited();
  }

  virtual void WhenPreparePhase() = 0;
  virtual void WhenWaveGeneratePhase() = 0;
  virtual void WhenPlayingPhase() = 0;
  virtual void WhenWaveClear() = 0;
  virtual void WhenLoseBattle() = 0;
  virtual void WhenEndPhase() = 0;

  // Lets the tutorial speak up, unless a result is still on the screen.
  virtual void GameStateCheckNavOnPrepare() {}

  // Skips the waits between the end of a battle and the prepare phase, for a player who is eager to start the next.
  void HurryToPreparePhase();

 protected:
  using Step = void (GameState::*)();

  // There is at most one: a second end of the same battle must not end the next.
  void Schedule(Step step, float delay);
  Routine RunLater(std::function<void()> action, float delay);
  // Right after PreparePhase.
  void DoWhatHasWaited() { std::exchange(waitingForRest_, {}).Raise(); }

  RoutineHandle pendingStep_;

 private:
  Event<> waitingForRest_;
};
