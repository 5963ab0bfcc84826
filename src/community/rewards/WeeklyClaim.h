#pragma once

#include <functional>

#include "cloud/Snapshot.h"
#include "definitions/community/PresetRewardLeaderboard.h"
#include "engine/core/Component.h"

// What a rank of last week is worth. Players' and guilds' boards pay by the same rule, each once a week and each with its own mark.
struct WeeklyClaim {
  DataRewardWeekly table;
  int rank = 0;
  // When the running week began.
  DateTime weekStart;
  bool isClaimed = true;

  // Whether one of the marks in the player's document lies in that week. There are two, since the last may have been left in a week that
  // has not come yet, while the server's clock was ahead.
  static bool IsClaimedIn(DateTime weekStart, std::initializer_list<DateTime> marks) {
    return std::ranges::any_of(marks, [=](DateTime mark) { return mark > weekStart && mark <= weekStart + std::chrono::days(7); });
  }

  bool IsOpen() const { return !isClaimed && table.RowOf(rank); }
  // For an open claim: grants and shows the reward, and puts a mark of this week in the place of the older one.
  void Pay(DateTime& claimedAt, DateTime& otherMark) const;
};

// `take` is not called when there is no table, or once `asker` is gone.
void ReadRewardTable(const Component& asker, const cloud::DocumentRef& document, std::function<void(DataRewardWeekly)> take);
