#pragma once

#include <vector>

#include "engine/data/DateTime.h"
#include "engine/data/Fields.h"
#include "player/saving/IFetchData.h"

// One finished week.
struct FB_LogWaveWeeklyLeaderboard {
  int waveProgress = 0;
  int weekly = 0;  // Its place in the list.
  int rank = 0;
  DateTime lastUpdate;  // When that week began.
  FIELDS(waveProgress, weekly, rank, lastUpdate);
};

struct FB_LogWaveWeekly {
  std::vector<FB_LogWaveWeeklyLeaderboard> logs;
  DateTime lastUpdate;
  FIELDS(logs, lastUpdate);
};

// The player's past weeks, in the cloud and in a local copy. Rows are appended to what is stored at that moment, so no failed or late
// read can cost the history.
class LogPlayerWaveWeeklyLeaderboard : public FetchDataBase {
 public:
  static inline Ref<LogPlayerWaveWeeklyLeaderboard> Instance;
  static constexpr auto COLLECTION_NAME = "user_wave_weekly_logs";
  static constexpr auto PATH = "WaveWeeklyLeaderboard.sav";
  static constexpr auto KEY = "WaveWeeklyLeaderboard";
  // A longer history begins anew.
  static constexpr size_t WEEKLY_COUNT = 52;

  void AddWeeklyRank(int waveProgress, DateTime lastReset, int rank);

  void OnCreate() override;
  void OnClodDataLoaded() override { SentToCloud(); }

 private:
  void SentToCloud();

  // Rows that have not reached the cloud yet, and whose they are.
  std::vector<FB_LogWaveWeeklyLeaderboard> unsent_;
  std::string userId_;
};
