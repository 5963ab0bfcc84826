/*
 * Starts the whole game on the current engine and ticks until its main scene is ready, giving up
 * with an exception after 20 seconds.
 */
#include "support/GameTest.h"

#include "app/scenes/GameStartControl.h"
#include "game/Game.h"
#include "live/Uninvited.h"
#include "live/tutorial/NavigatorManager.h"

void GameTest::RestartGame(EngineOptions options) {
  RestartEngine(std::move(options));
  StartGame();
}

void GameTest::StartGame() {
  // These switches are set before the start, so that the first scene already finds them.
  SetIntroComplete(true);
  Uninvited::areWelcome = false;
  NavigatorManager::isDisableNav = true;
  Game::Start();
  if (!RunUntil(Game::IsReady, 20)) throw std::runtime_error("the game did not reach its main scene");
}
