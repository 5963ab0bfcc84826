#include "battle/hud/UIGamePlayController.h"

#include "app/widgets/UIHideHUD.h"
#include "battle/phases/GameState.h"

void UIGamePlayController::OnStart() {
  if (!GameState::Instance) return;
  GameState::Instance->PlayingPhase.Add(this, &UIGamePlayController::OnPlayingPhase);
  GameState::Instance->EndPhase.Add(this, &UIGamePlayController::OnEndPhase);
}

void UIGamePlayController::Show(bool inBattle) {
  prepareUI->SetActive(!inBattle);
  battle->SetActive(inBattle);
  UIHideHUD::Hide(closeOnBattle, inBattle);
  UIHideHUD::Hide(closeOnPrepare, !inBattle);
}
