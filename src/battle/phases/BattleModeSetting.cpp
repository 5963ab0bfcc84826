#include "battle/phases/BattleModeSetting.h"

#include "app/helpers/IfPresent.h"
#include "battle/camera/EnvironmentController.h"
#include "battle/phases/BattleModeSingleton.h"
#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "collections/towers/TowerCollectorControl.h"
#include "engine/math/Numbers.h"

void BattleModeSetting::SetActiveCanvas(bool isActive) {
  if (canvasMain) canvasMain->SetActive(isActive);
  isWorldMapOpen = !isActive;
  IfPresent(&EnvironmentController::SetEnvironment);
  IfPresent(&EnvironmentController::WorldMapOpening, isWorldMapOpen);
  if (isWorldMapOpen) playerPower = SumPlayerPower();
}

void BattleModeSetting::OnClickToHome() {
  BattleModeSingleton::Instance().SetBattleMode(BattleMode::Wave);
  IfPresent(&EnvironmentController::SetEnvironment);
}

int BattleModeSetting::SumPlayerPower() {
  const auto power = [](const auto& row) -> int64_t { return row ? row->GetTotalPower() : 0; };
  return Saturate<int>(power(HeroCollectorControl::Instance) + power(TowerCollectorControl::Instance) +
                       power(TownArchersCollectorControl::Instance));
}
