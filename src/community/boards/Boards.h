#pragma once

#include <span>
#include <string>
#include <vector>

#include "cloud/Snapshot.h"
#include "engine/data/DateTime.h"
#include "engine/data/Fields.h"

// One player on a board.
struct LeaderBoardInfo {
  std::string playerName;
  int64_t wave = 0;
  int64_t playerLevel = 0;
  std::string urlPlayerProfile;
  std::string uidPlayer;
  FIELDS(playerName, wave, playerLevel, urlPlayerProfile, uidPlayer);
};

struct FB_LeaderBoardSnapTime {
  DateTime Time_LastUpdate;
  std::vector<LeaderBoardInfo> Ranks;  // The best first.
  FIELDS(Time_LastUpdate, Ranks);
};

// Where the boards lie. The server builds them and the game reads them.
namespace Boards {

inline constexpr int kLength = 100;
// In characters, of a player's name wherever others see it.
inline constexpr size_t kLongestName = 32;
inline constexpr int kUnranked = -1;

inline const cloud::DocumentRef kAllTime{"user_leaderboard", "LeaderBoard_AllTime_10Min"};
inline const cloud::DocumentRef kWeekly{"user_leaderboard", "LeaderBoard_WaveProgress_Weekly"};
inline const cloud::DocumentRef kRewards{"system_leaderboard_weekly_reward", "weekly_progress"};
inline const cloud::DocumentRef kLastReset{"Date", "waveProgressLastReset"};
inline constexpr char kResetField[] = "CurrentDate";

// The final board of the week before this day's.
cloud::DocumentRef LastWeek(DateTime today);
std::vector<LeaderBoardInfo> RanksIn(const cloud::Snapshot& board);
// From 1, or kUnranked.
int RankOf(std::span<const LeaderBoardInfo> ranks, const std::string& uid);

}  // namespace Boards
