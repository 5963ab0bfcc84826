#include "server/BattleReports.h"

#include "engine/data/Json.h"

namespace {

using cloud::ServerContext;

// What each player has reported lately. No rule opens it to anybody.
constexpr char kLastReports[] = "Battle_Reports";
// As many as a game keeps waiting.
constexpr size_t kDatesKept = 30;
// At full speed a battle takes longer than this. Who gives some up at once has the others counted a little later.
constexpr TimeSpan kShortestBattle = std::chrono::seconds(20);
constexpr char kDone[] = "Report Complete";

struct LastReports {
  std::vector<DateTime> Dates;  // The newest last.
  DateTime Counted;             // When the newest was.
  FIELDS(Dates, Counted);
};

// None in an older game's report.
std::optional<DateTime> TakeDate(std::string& text) {
  const size_t bar = text.rfind('|');
  const std::optional<DateTime> date = bar == std::string::npos ? std::nullopt : DateTime::Parse(std::string_view(text).substr(bar + 1));
  if (date) text.erase(bar);
  return date;
}

std::string Receive(const CountBattle& count, const ServerContext& server, const Json& request) {
  std::string text = request.at("text");
  const std::optional<DateTime> date = TakeDate(text);
  const cloud::DocumentRef document{kLastReports, server.caller.id};
  LastReports last;
  if (!FromJson(server.store.Get(document).Data(), last).empty()) last = {};
  if (date && std::ranges::count(last.Dates, *date) > 0) return kDone;
  // No refusal, after which the game would give it up: what a gap has held back arrives all at once.
  if (std::chrono::abs(server.now - last.Counted) < kShortestBattle)
    throw std::runtime_error("the last battle has only just been reported");

  count(server, text);
  if (date) last.Dates.push_back(*date);
  if (last.Dates.size() > kDatesKept) last.Dates.erase(last.Dates.begin());
  last.Counted = server.now;
  server.store.Put(document, ToJson(last));
  return kDone;
}

}  // namespace

cloud::ServerFunction BattleReport(std::string name, CountBattle count) {
  return {std::move(name), cloud::Who::SignedIn, std::bind_front(Receive, std::move(count))};
}
