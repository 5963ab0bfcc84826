#include "community/boards/WavePassCount.h"

#include "app/helpers/IfPresent.h"
#include "app/helpers/JDebug.h"
#include "community/boards/LeaderBoardSystem.h"
#include "community/boards/LogPlayerWaveWeeklyLeaderboard.h"
#include "engine/data/StoredDate.h"
#include "engine/math/Numbers.h"
#include "player/saving/SaveDataController.h"
#include "player/saving/SaveDataManager.h"

void WavePassCount::AddWave(bool isReplayMode, int add) {
  FB_SaveData* save = SaveDataController::TemporarySave();
  if (save && !isReplayMode) save->WaveProgression = Saturate<int>(int64_t{save->WaveProgression} + add);
}

void WavePassCount::ResetWaveIfDue() {
  const LeaderBoardSystem& boards = *LeaderBoardSystem::Instance;
  FB_SaveData* save = SaveDataController::TemporarySave();
  if (!save || save->WP_LastReset == boards.lastTimeReset) return;

  // The running board has been emptied by now; the rank that the count earned is on last week's.
  const bool goesOn = save->OtherWaveWeek.Reset == boards.lastTimeReset && boards.lastTimeReset < save->WP_LastReset;
  if (!goesOn)
    IfPresent(&LogPlayerWaveWeeklyLeaderboard::AddWeeklyRank, save->WaveProgression, save->WP_LastReset, boards.MyRankedWPLastWeek);
  FB_WaveWeek week{save->WP_LastReset, save->WaveProgression};
  TurnTo(week, save->OtherWaveWeek, {boards.lastTimeReset}, [&](const FB_WaveWeek& any) { return any.Reset == boards.lastTimeReset; });
  save->WP_LastReset = week.Reset;
  save->WaveProgression = week.Waves;
  JDebug::SetMessageColor("ResetWave-progress weekly", JDebug::kMagenta);
  IfPresent(&SaveDataManager::SaveAtOnce);
}
