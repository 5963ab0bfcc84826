#pragma once

#include <vector>

#include "engine/data/Assets.h"
#include "player/document/CloudRecords.h"

// What the ranks from minRank to maxRank get at the end of a week.
struct DataRewardLeaderboardWeekly {
  int minRank = 0;
  int maxRank = 0;
  std::vector<FB_Item> rewards;

  bool IsMyRank(int rank) const { return minRank <= rank && rank <= maxRank; }
  FIELDS(minRank, maxRank, rewards);
};

// A reward table, as the cloud holds it.
struct DataRewardWeekly {
  std::vector<DataRewardLeaderboardWeekly> list;

  // The first row that holds the rank; null when it earns nothing.
  const DataRewardLeaderboardWeekly* RowOf(int rank) const;
  FIELDS(list);
};

// A reward table, as the designer writes it.
class PresetRewardLeaderboard : public Asset {
 public:
  static constexpr auto kPlayers = "_DataScriptable/Community/Player Rewards";
  static constexpr auto kGuilds = "_DataScriptable/Community/Guild Rewards";

  std::vector<DataRewardLeaderboardWeekly> preset;

  // Both leave the table as it is when it has such a row, or the row such an item, already.
  void CreateRankGroup(const DataRewardLeaderboardWeekly& data);
  void AddItem(const FB_Item& item, int min, int max);
  // Whether a row begins or ends where this one does.
  bool RepeatDataCheck(const DataRewardLeaderboardWeekly& data) const;
  static bool RepeatItemCheck(const FB_Item& item, const DataRewardLeaderboardWeekly& data);

  FIELDS(preset);
};
