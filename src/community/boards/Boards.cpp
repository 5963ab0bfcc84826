#include "community/boards/Boards.h"

#include "app/helpers/ExtensionTime.h"
#include "community/SharedRecords.h"

namespace Boards {

cloud::DocumentRef LastWeek(DateTime today) {
  constexpr int kMonday = 1;
  return {kWeekly.collection, fmt::format("LB_WP_W_{}", ExtensionTime::WeeklyOnYear(today, kMonday) - 1)};
}

std::vector<LeaderBoardInfo> RanksIn(const cloud::Snapshot& board) {
  return SharedRecords::ReadList<LeaderBoardInfo>(board.Field("Ranks"), kLength);
}

int RankOf(std::span<const LeaderBoardInfo> ranks, const std::string& uid) {
  const auto own = std::ranges::find(ranks, uid, &LeaderBoardInfo::uidPlayer);
  return uid.empty() || own == ranks.end() ? kUnranked : static_cast<int>(own - ranks.begin()) + 1;
}

}  // namespace Boards
