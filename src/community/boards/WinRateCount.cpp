#include "community/boards/WinRateCount.h"

#include <algorithm>

#include "player/saving/SaveDataController.h"

void WinRateCount::AddLoseCount(int count) {
  if (FB_SaveData* save = SaveDataController::TemporarySave()) save->User_LoseCount += count;
}

void WinRateCount::AddReplayLoseCount(int count) {
  if (FB_SaveData* save = SaveDataController::TemporarySave()) save->User_ReplayLoseCount += count;
}

void WinRateCount::SaveData() {
  FB_SaveData* save = SaveDataController::TemporarySave();
  if (!save) return;
  // A new device has no history yet.
  save->User_ReplayCount = std::max(save->User_ReplayCount, replayCount_);
  save->User_WinRate = WinRateCal(save->User_LoseCount, save->Wave);
}

float WinRateCount::WinRateCal(int64_t loseCount, int wave) {
  return std::min((1 - static_cast<float>(loseCount) / static_cast<float>(std::max(wave, 2) - 1)) * 100, 100.f);
}
