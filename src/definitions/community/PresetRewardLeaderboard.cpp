#include "definitions/community/PresetRewardLeaderboard.h"

#include <algorithm>

#include "app/helpers/JDebug.h"

const DataRewardLeaderboardWeekly* DataRewardWeekly::RowOf(int rank) const {
  const auto row = std::ranges::find_if(list, [rank](const auto& candidate) { return candidate.IsMyRank(rank); });
  return rank < 1 || row == list.end() ? nullptr : &*row;
}

void PresetRewardLeaderboard::CreateRankGroup(const DataRewardLeaderboardWeekly& data) {
  if (!RepeatDataCheck(data)) preset.push_back(data);
}

void PresetRewardLeaderboard::AddItem(const FB_Item& item, int min, int max) {
  const auto row = std::ranges::find_if(preset, [&](const auto& other) { return other.minRank == min && other.maxRank == max; });
  if (row != preset.end() && !RepeatItemCheck(item, *row)) row->rewards.push_back(item);
}

bool PresetRewardLeaderboard::RepeatDataCheck(const DataRewardLeaderboardWeekly& data) const {
  const auto row =
      std::ranges::find_if(preset, [&](const auto& other) { return other.minRank == data.minRank || other.maxRank == data.maxRank; });
  if (row == preset.end()) return false;
  if (row->minRank != data.minRank || row->maxRank != data.maxRank) JDebug::SetWarningMessage("RepeatCheck ???");
  return true;
}

bool PresetRewardLeaderboard::RepeatItemCheck(const FB_Item& item, const DataRewardLeaderboardWeekly& data) {
  return std::ranges::count(data.rewards, item.itemId, &FB_Item::itemId) > 0;
}
