#include "live/AutoBattleTimeSystem.h"

#include "battle/hud/UIFailPanel.h"

void AutoBattleTimeSystem::AirTimeStopLosing(bool isLose) {
  isLoseWave = isLose;
  if (isLose && UIFailPanel::Instance) UIFailPanel::Instance->OpenPanel();
}
