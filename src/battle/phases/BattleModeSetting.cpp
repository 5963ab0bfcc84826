/*
 * Switches the main canvas and the world map flag as opposites and tells the environment. Going
 * home sets the battle mode back to Wave.
 */
#include "battle/phases/BattleModeSetting.h"

#include "app/helpers/IfPresent.h"
#include "app/scenes/BattleModeSingleton.h"
#include "battle/camera/EnvironmentController.h"

void BattleModeSetting::SetActiveCanvas(bool isActive) {
  if (canvasMain) canvasMain->SetActive(isActive);
  isWorldMapOpen = !isActive;
  IfPresent(&EnvironmentController::SetEnvironment);
  IfPresent(&EnvironmentController::WorldMapOpening, isWorldMapOpen);
  // Closing the map leaves the last sum in place.
  if (isWorldMapOpen) playerPower = SumPlayerPower();
}

void BattleModeSetting::OnClickToHome() {
  BattleModeSingleton::Instance().SetBattleMode(BattleMode::Wave);
  IfPresent(&EnvironmentController::SetEnvironment);
}
