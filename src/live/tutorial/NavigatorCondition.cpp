#include "live/tutorial/NavigatorCondition.h"

#include <algorithm>

#include "app/helpers/IfPresent.h"
#include "app/helpers/JDebug.h"
#include "app/scenes/GameStartControl.h"
#include "live/autobattle/AutoBattleTimeSystem.h"
#include "live/tutorial/NavQueManager.h"
#include "live/tutorial/NavigatorManager.h"
#include "player/saving/SaveDataController.h"
#include "player/saving/SaveDataManager.h"
#include "player/units/ExtensionCloudData.h"

namespace {

FB_PlayerNavigator& NavSave() { return *SaveDataController::TemporarySave()->Player_Navigator; }

}  // namespace

// The end of the story asks for the welcome. This is for a player who has left the game between the two.
void NavigatorCondition::OnStart() {
  if (IsIntroComplete()) CallCheckNavigator(PhaseNavigator::Welcome, 1);
}

void NavigatorCondition::CallCheckNavigator(PhaseNavigator phase, float delay) {
  if (NavigatorManager::isDisableNav) return;
  if (!SaveDataController::IsRebuilt()) {
    StartRoutine(CheckWhenLoaded(phase, delay));
    return;
  }
  const auto step = std::ranges::find(steps, phase, &NavigatorStep::phase);
  if (step == steps.end() || IsCompletedNav(phase)) return;
  if (step->IsAboveCondition()) return ExtensionCloudData::SaveNavePhase(NavSave(), phase, true);
  if (!step->IsConditionOpen()) return;
  queue->AddQue(*step, delay);
  IfPresent(&AutoBattleTimeSystem::Interrupt, NavigatorManager::IsBusy);
}

Routine NavigatorCondition::CheckWhenLoaded(PhaseNavigator phase, float delay) {
  while (!SaveDataController::IsRebuilt()) co_await NextFrame();
  CallCheckNavigator(phase, delay);
}

bool NavigatorCondition::IsCompletedNav(PhaseNavigator phase) { return ExtensionCloudData::IsNavePhaseSaved(NavSave(), phase); }

void NavigatorCondition::CompleteTipsPhase(PhaseNavigator phase) {
  ExtensionCloudData::SaveNavePhase(NavSave(), phase, true);
  IfPresent(&SaveDataManager::SaveSoon);
  JDebug::SetMessageColor(fmt::format("CompleteTipsPhase {}", phase), JDebug::kGreen);
}

void NavigatorCondition::ResetSave() {
  if (!Instance || !SaveDataController::TemporarySave()) return;
  NavSave() = {};
  IfPresent(&SaveDataManager::SaveSoon);
  JDebug::SetMessage("Reset-Condition");
}
