/*
 * Hides the listed elements at creation, and WaveCheck then shows those whose threshold the
 * temporary save's wave has reached. It only ever adds: ResetUI alone hides.
 */
#include "battle/hud/UIFlowManager.h"

#include "app/helpers/JDebug.h"
#include "battle/Upstairs.h"
#include "player/saving/SaveDataController.h"

void UIFlowManager::OnCreate() {
  instance = this;
  SaveDataController::RegisterFetchData(this, LoadOrder::kShortcuts);
  ResetUI();
}

void UIFlowManager::ResetUI() {
  for (const UIFlowEnable& element : uiFlowEnables) element.ui->SetActive(false);
}

void UIFlowManager::WaveCheck() {
  const FB_SaveData* save = SaveDataController::TemporarySave();
  if (!save) return;
  JDebug::SetMessageColor(fmt::format("UIFlowManager WaveCheck {}", save->Wave), JDebug::kYellow);
  // Thresholds are inclusive: with the default 10, saved wave 10 already announces the
  // leaderboard, and later checks do so again.
  for (const UIFlowEnable& element : uiFlowEnables)
    if (save->Wave >= element.waveUnlock) element.ui->SetActive(true);
  if (save->Wave >= unlockDaily) Upstairs::DailyRewardOpened();
  if (save->Wave >= unlockLeaderboard) Upstairs::LeaderboardOpened();
}
