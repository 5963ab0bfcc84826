#include "live/Uninvited.h"

#include "app/panels/UIPanelController.h"
#include "battle/hud/T_MainGamePanel.h"
#include "battle/hud/VictoryBanner.h"
#include "battle/phases/GameState.h"
#include "engine/ui/Button.h"
#include "live/autobattle/AutoBattleTimeSystem.h"
#include "live/tutorial/NavigatorManager.h"

namespace {

bool IsPlayerIdle() {
  // The battle button is hidden while the story is told.
  return GameState::Is(StateGame::PreparePhase) && T_MainGamePanel::Instance->battle->IsVisible() && SaveDataController::IsRebuilt() &&
         UIPanelController::Instance->IsZeroPanel() && !AutoBattleTimeSystem::IsOn() && !NavigatorManager::IsBusy() &&
         !VictoryBanner::IsShowing();
}

}  // namespace

Routine Uninvited::WaitForTurn() {
  for (int idleFrames = 0; idleFrames < Time::kFramesPerSecond;) {
    co_await NextFrame();
    idleFrames = areWelcome && IsPlayerIdle() ? idleFrames + 1 : 0;
  }
}
