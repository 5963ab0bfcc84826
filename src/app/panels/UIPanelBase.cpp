#include "app/panels/UIPanelBase.h"

#include "app/Upstairs.h"
#include "app/helpers/Extension.h"
#include "app/panels/UIBlackPlateController.h"
#include "app/panels/UIPanelControllerBase.h"
#include "player/saving/CloudControl.h"
#include "player/saving/SessionSystem.h"

void UIPanelBase::OpenPanel() {
  OpenBlackPlate();
  SessionCheck();
  OriginalOpen();
}

void UIPanelBase::ClosePanel() {
  CloseBlackPlate();
  OriginalClose();
}

void UIPanelBase::OriginalOpen() {
  if (UIPanelControllerBase::Current) UIPanelControllerBase::Current->AddPanelOpen(this);
  Upstairs::PanelOpened();
  MyPanel().SetActive(true);
  // So that the open panels stand out in messages and in a listing of the scene.
  if (originName_.empty()) originName_ = object().name;
  object().name = "● [Opening] " + originName_;
}

void UIPanelBase::OriginalClose() {
  MyPanel().SetActive(false);
  Upstairs::PanelClosed();
  if (UIPanelControllerBase::Current) UIPanelControllerBase::Current->RemovePanel(this);
  if (!originName_.empty()) object().name = originName_;
}

void UIPanelBase::OpenBlackPlate() {
  if (!UIBlackPlateController::Instance || !isUseBlackPlate) return;
  CloseBlackPlate();
  blackPlate_ = &UIBlackPlateController::Instance->OpenBlackPlate(object());
}

void UIPanelBase::CloseBlackPlate() {
  // After a reset of the pool the plate may be another panel's.
  Object* plate = std::exchange(blackPlate_, nullptr);
  if (UIBlackPlateController::Instance && plate && plate->Parent() == &object()) UIBlackPlateController::Instance->CloseBlackPlate(plate);
}

void UIPanelBase::SessionCheck() {
  if (!CloudControl::Instance || !isCheckSession || Extension::IsCurrentBattleMode(BattleMode::PVPMode)) return;
  CloudControl::Instance->IsSessionCheckCloud(SessionSystem::NewDevice);
}
