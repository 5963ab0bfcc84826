#include "battle/hud/UIFlowManager.h"

#include "app/helpers/JDebug.h"
#include "community/N_PushTopics.h"
#include "player/saving/SaveDataController.h"

void UIFlowManager::OnCreate() {
  constexpr int kPriority = 10;
  instance = this;
  SaveDataController::RegisterFetchData(this, kPriority);
  ResetUI();
}

void UIFlowManager::ResetUI() {
  for (const UIFlowEnable& element : uiFlowEnables) element.ui->SetActive(false);
}

void UIFlowManager::WaveCheck() {
  const FB_SaveData* save = SaveDataController::TemporarySave();
  if (!save) return;
  JDebug::SetMessageColor(fmt::format("UIFlowManager WaveCheck {}", save->Wave), JDebug::kYellow);
  for (const UIFlowEnable& element : uiFlowEnables)
    if (save->Wave >= element.waveUnlock) element.ui->SetActive(true);
  if (N_PushTopics* topics = N_PushTopics::instance) {
    if (save->Wave >= unlockDaily) topics->SubscribeDailyReward();
    if (save->Wave >= unlockLeaderboard) topics->SubscribeLeaderboard();
  }
}
