#include "battle/hud/T_MainGamePanel.h"

#include "app/scenes/BattleModeSingleton.h"
#include "app/widgets/ButtonDynamic.h"
#include "battle/camera/CameraControl.h"
#include "battle/waves/T_WaveControl.h"
#include "engine/core/Scenes.h"
#include "engine/ui/Button.h"

void T_MainGamePanel::OnStart() {
  for (ButtonDynamic* button : {toTownBTN, toTownBTN_R}) button->SetBTNAction([this] { MoveCamera(); });
  replayBTN->onClick.Add(this, &T_MainGamePanel::Replay);
  battle->onClick.Add(this, &T_MainGamePanel::Battle);
  SetPanelCameraSlide(false);
}

void T_MainGamePanel::Battle() {
  BattleModeSingleton::Instance().SetBattleMode(BattleMode::Wave);
  T_WaveControl::instance->StartBattle();
}

void T_MainGamePanel::Replay() {
  BattleModeSingleton::Instance().SetBattleMode(BattleMode::Wave);
  T_WaveControl::instance->StartBattleReplay();
}

void T_MainGamePanel::ToTestScene() { Scenes::Load(kTestScene); }

void T_MainGamePanel::MoveCamera() {
  if (isCameraMoving || !CameraControl::Instance->MoveCameraToTarget(isTown)) return;
  isCameraMoving = true;
  isTown = !isTown;
  RefreshSprites();
}

void T_MainGamePanel::SetPanelCameraSlide(bool showsTown) {
  isTown = showsTown;
  for (Object* control : closeOnToTown) control->SetActive(!isTown);
  for (Object* control : closeOnToCastle) control->SetActive(isTown);
  RefreshSprites();
}

void T_MainGamePanel::RefreshSprites() {
  for (ButtonDynamic* button : {toTownBTN, toTownBTN_R}) button->icon->sprite = toTownBtnSprite[isTown];
}
