#include "collections/rows/UISlotbuttonUnitBase.h"

#include "app/panels/UIPanelController.h"
#include "battle/camera/CameraControl.h"
#include "battle/phases/BattleModeSetting.h"
#include "battle/phases/GameState.h"

void UISlotbuttonUnitBase::OnStart() {
  GameState* phases = GameState::Instance;
  if (!phases) return;
  phases->PlayingPhase.Add(this, [this] { SetInBattle(true); });
  phases->PreparePhase.Add(this, [this] { SetInBattle(false); });
}

void UISlotbuttonUnitBase::SetUnlocked(bool isUnlocked) {
  isUnlocked_ = isUnlocked;
  Refresh();
}

void UISlotbuttonUnitBase::SetOccupied(bool isOccupied) {
  isOccupied_ = isOccupied;
  Refresh();
}

void UISlotbuttonUnitBase::SetCastleLevel(int level) {
  castleLevel_ = level;
  Refresh();
}

void UISlotbuttonUnitBase::SetInBattle(bool isInBattle) {
  isInBattle_ = isInBattle;
  Refresh();
}

void UISlotbuttonUnitBase::Refresh() {
  // The copy of a tower stands on a place that is never open.
  const bool isThere = isUnlocked_ || isOccupied_;
  const bool isOffered = isUnlocked_ && !isInBattle_;
  if (floor) floor->SetActive(isThere);
  if (shutter) shutter->SetActive(!isThere && castleLevel_ >= shutterLevel);
  plusSign->SetActive(isOffered && !isOccupied_);
  touchArea->SetActive(isOffered);
}

bool UISlotbuttonUnitBase::IsOpen() {
  if (UIPanelController::Instance && !UIPanelController::Instance->IsZeroPanel()) return false;
  if (BattleModeSetting::Instance && BattleModeSetting::Instance->isWorldMapOpen) return false;
  return !CameraControl::Instance || CameraControl::Instance->canMove;
}

void UISlotbuttonUnitBase::Tap() {
  if (IsOpen()) Tapped.Raise(buttonIndex);
}
