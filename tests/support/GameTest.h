#pragma once

#include "support/EngineTest.h"

// The whole game without a window, standing in the main scene with a new player who has seen the story.
class GameTest : public EngineTest {
 protected:
  GameTest() { StartGame(); }

  // Kills the game and starts it again, on the same data folder unless `options` names another.
  void RestartGame(EngineOptions options = {});
  // On an engine that has just been started.
  static void StartGame();
};
