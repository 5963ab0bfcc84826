/*
 * Fills the store whenever a game opens it, and offers two constant tables: functions found by
 * name, and timed jobs. SetUpServer first raises the stored version if need be, then adds the
 * accounts. The tables hold no state of their own; their entries get the store and the time
 * through ServerContext.
 */
#include "cloud/local/ServerSide.h"

#include <sstream>

#include "engine/data/Json.h"

namespace cloud {
namespace {

// --- What is there from the start

std::vector<int> VersionNumbers(std::string_view version) {
  std::istringstream text{std::string(version)};
  std::vector<int> numbers;
  // ignore() skips the one separator after each number, so "1.10.2" gives 1, 10, 2. An empty text
  // gives no numbers.
  for (int number; text >> number; text.ignore()) numbers.push_back(number);
  return numbers;
}

// Nobody publishes releases to a local cloud, so the newest game that has opened it is the release.
void PublishVersion(Store& store, std::string_view appVersion) {
  const DocumentRef document{"game_version", "current_version"};
  // Vectors compare number by number, so 1.10 beats 1.9, which a comparison of texts would get
  // wrong. An equal or older game leaves the document as it is.
  if (VersionNumbers(store.Get(document).Text("currentVersion")) >= VersionNumbers(appVersion)) return;
  store.Put(document, {{"currentVersion", appVersion}, {"currentVersions", Json::array()}});
}

void AddAccounts(Store& store) {
  store.AddAccount("Aldric Ashford", "aldric@keepward.local", "");
  store.AddAccount("Gwenna Briar", "gwenna@keepward.local", "");
  store.AddAccount("Mirel Holt", "mirel@keepward.local", "");
  store.AddAccount("Torvin Stone", "torvin@keepward.local", "");
}

// --- Functions

std::string CurrentTime(const ServerContext& server, const Json& /*request*/) { return server.now.ToIsoText(); }

constexpr ServerFunction kFunctions[] = {
    {"getCurrentDateUTCTime", CurrentTime},
};

// --- Timed jobs

DateTime LastMonday(DateTime now) { return now.Date() - std::chrono::days((now.DayOfWeek() + 6) % 7); }

// The Monday comes from LastMonday, which goes back (day + 6) % 7 days: none for day 1, six for
// day 0.
void StartWeek(const ServerContext& server, DateTime monday) {
  server.store.Put({"Date", "waveProgressLastReset"}, {{"CurrentDate", ToJson(monday)}});
}

constexpr TimedJob kJobs[] = {
    {"week", LastMonday, StartWeek},
};

}  // namespace

void SetUpServer(Store& store, std::string_view appVersion) {
  PublishVersion(store, appVersion);
  AddAccounts(store);
}

std::span<const ServerFunction> ServerFunctions() { return kFunctions; }

std::span<const TimedJob> TimedJobs() { return kJobs; }

}  // namespace cloud
