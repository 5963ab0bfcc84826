#include "live/autobattle/PausingPanel.h"

#include "battle/phases/GamePlayTimeController.h"
#include "battle/phases/GameState.h"

void PausingPanel::OpenPanel() {
  if (GameState::IsPlaying()) GamePlayTimeController::GamePause();
  UIPanelBase::OpenPanel();
}

void PausingPanel::ClosePanel() {
  if (GameState::IsPlaying()) GamePlayTimeController::GameResume();
  UIPanelBase::ClosePanel();
}
