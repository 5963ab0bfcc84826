#pragma once

#include <vector>

#include "battle/phases/GameStateActionCall.h"

// Swaps the interface of the time between battles for that of the battle, and back.
class UIGamePlayController : public GameStateActionCall {
 public:
  Ref<Object> prepareUI, battle;
  // Level and health, which leave their corner to the player's portrait between battles.
  Ref<Object> standing;

  void OnCreate() override { Show(false); }
  void OnStart() override;
  void OnPlayingPhase() override { Show(true); }
  void OnEndPhase() override { Show(false); }

 private:
  void Show(bool inBattle);
  Routine WaitForTheFingerToRest();
};
