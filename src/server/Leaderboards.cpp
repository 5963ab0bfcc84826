#include "server/Leaderboards.h"

#include <set>

#include "community/Bots.h"
#include "community/boards/Boards.h"
#include "community/guild/Guilds.h"
#include "community/profile/PlayerAvatarPic.h"
#include "definitions/community/PresetRewardLeaderboard.h"
#include "engine/data/Json.h"
#include "engine/draw/Utf8.h"

namespace {

using cloud::Query;
using cloud::ServerContext;

// More than a board holds, since a document may turn out to be of no use.
constexpr int kCandidates = Boards::kLength + 20;

Query AllTime(const std::string& collection) { return {collection, "Wave", true, kCandidates}; }

// A count belongs to the week whose reset date stands beside it; a player who has not been back since still carries an older one.
Query Weekly(const std::string& collection, DateTime monday) {
  return {collection, "WaveProgression", true, kCandidates, "WP_LastReset", ToText(ToJson(monday))};
}

// Players write their own documents, so any field may be anything.
template <class T>
T FieldOr(const Json& record, const char* name) {
  T value{};
  return record.is_object() && FromJson(record.value(name, Json()), value).empty() ? value : T{};
}

void Describe(LeaderBoardInfo& entry, const cloud::Snapshot& player) {
  entry.playerName = Utf8Prefix(player.Text("PlayerName"), Boards::kLongestName);
  entry.playerLevel = FieldOr<int64_t>(player.Field("Currency"), "Level");
  entry.urlPlayerProfile = PlayerAvatarPic::StoredOrOwn(FieldOr<std::string>(player.Field("GoogleSignIn"), "ImageUrl"), player.Id());
}

Json BuildBoard(const ServerContext& server, Query players) {
  Query bots = players;
  bots.collection = Bots::kCollection;
  std::vector<std::pair<LeaderBoardInfo, cloud::Snapshot>> candidates;
  for (const Query& query : {players, bots}) {
    for (cloud::Snapshot& player : server.store.Find(query)) {
      LeaderBoardInfo entry{.uidPlayer = player.Id()};
      if (FromJson(player.Field(query.orderBy), entry.wave).empty() && entry.wave > 0) candidates.emplace_back(entry, std::move(player));
    }
  }
  std::ranges::sort(candidates, {}, [](const auto& candidate) { return std::pair(-candidate.first.wave, candidate.first.uidPlayer); });

  FB_LeaderBoardSnapTime board{.Time_LastUpdate = server.now};
  for (auto& [entry, player] : candidates) {
    if (std::ssize(board.Ranks) == Boards::kLength) break;
    Describe(board.Ranks.emplace_back(entry), player);
  }
  return ToJson(board);
}

void StartWeek(const ServerContext& server, const std::string& players, DateTime monday, DateTime previous) {
  const DateTime closing = previous == DateTime() ? monday - std::chrono::weeks(1) : previous;
  const Json finalBoard = BuildBoard(server, Weekly(players, closing));
  // The week's number changes with the year, so the days of one week may ask for the last under two names.
  for (const cloud::DocumentRef& archive : std::set{Boards::LastWeek(monday), Boards::LastWeek(monday + std::chrono::days(6))}) {
    // After a clock that was ahead it stands already, and most players have moved on to this week.
    if (previous != DateTime() || server.store.Get(archive).IsMissing()) server.store.Put(archive, finalBoard);
  }
  server.store.Put(Boards::kWeekly, ToJson(FB_LeaderBoardSnapTime{.Time_LastUpdate = server.now}));
  server.store.Put(Boards::kLastReset, {{Boards::kResetField, ToJson(monday)}});
  if (previous != DateTime()) server.store.Post("leaderboard", "A new week has begun. See what the last one has brought you!", server.now);
}

void AddRewardTable(cloud::ServerSide& side, const char* presetPath, const cloud::DocumentRef& document) {
  const auto* preset = Assets::Load<PresetRewardLeaderboard>(presetPath);
  if (!preset) return;
  side.seedings.push_back({document.collection, [document, table = ToJson(DataRewardWeekly{preset->preset})](const ServerContext& server) {
                             if (server.store.Get(document).IsMissing()) server.store.Put(document, table);
                           }});
}

}  // namespace

void AddLeaderboards(cloud::ServerSide& side) {
  const std::string players = VersionControl::DatabasePath();
  side.indexes.push_back(AllTime(players));
  side.indexes.push_back(Weekly(players, {}));
  AddRewardTable(side, PresetRewardLeaderboard::kPlayers, Boards::kRewards);
  AddRewardTable(side, PresetRewardLeaderboard::kGuilds, Guilds::kRewards);

  // Before all other jobs: whatever is played from now on, by bots too, belongs to the new week.
  side.jobs.insert(side.jobs.begin(), {"week", cloud::OnMonday, [players](const ServerContext& server, DateTime monday, DateTime previous) {
                                         StartWeek(server, players, monday, previous);
                                       }});
  side.jobs.push_back({"boards", cloud::EveryTenMinutes, [players](const ServerContext& server, DateTime, DateTime) {
                         server.store.Put(Boards::kAllTime, BuildBoard(server, AllTime(players)));
                         server.store.Put(Boards::kWeekly, BuildBoard(server, Weekly(players, cloud::OnMonday(server.now))));
                       }});
}
