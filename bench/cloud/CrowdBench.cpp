// keepward-cloud under a crowd on 127.0.0.1: each player polls once a second and saves 20 KB every ten seconds, as a game does. And the
// job that builds both leaderboards over 10,000 players, against the same job without its indexes.
// On a busy machine the waits are those for a processor; `chrt -r 1 CrowdBench` takes them out.

#include <benchmark/benchmark.h>
#include <sys/resource.h>

#include <thread>

#include "cloud/device/Remote.h"
#include "cloud/host/HttpServer.h"
#include "engine/core/Engine.h"
#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "server/ServerSide.h"
#include "support/ServerProcess.h"

namespace {

using Clock = std::chrono::steady_clock;
using namespace std::chrono_literals;

// Both benchmarks first fill a store through Enrol. Crowd then starts a server process on the same
// database file and gives each player a thread of its own, which notes waits and failures in its
// own Player, so no lock is needed. The results are merged once all threads have been joined.
// Board needs no server: it runs the job straight on the store, first without indexes and then
// with them.
constexpr int kSeconds = 20;
constexpr int kSecondsBetweenSaves = 10;

double MillisecondsOf(const auto& action) {
  const Clock::time_point start = Clock::now();
  action();
  return std::chrono::duration<double, std::milli>(Clock::now() - start).count();
}

// About 20 KB, in as many pieces as a real one.
Json SaveAtWave(int wave) {
  // 400 entries of some 45 bytes each. Every level depends on the wave, so saves of two waves
  // differ throughout.
  Json units = Json::array();
  for (int i = 0; i < 400; ++i) units.push_back({{"unitID", fmt::format("h{:03}t1c1", i)}, {"level", wave + i}, {"owned", true}});
  return {{"Units", std::move(units)}, {"Wave", wave}, {"WP_LastReset", ToJson(cloud::OnMonday(cloud::SystemTime()))}};
}

double PeakMegabytes(pid_t process) {
  const std::string status = ReadFile(fmt::format("/proc/{}/status", process)).value();
  // VmHWM is the peak of resident memory in kB. The 6 skips the label itself, and stod skips
  // blanks and stops at the unit: 51200 kB gives 50.
  return std::stod(status.substr(status.find("VmHWM:") + 6)) / 1024;
}

// The scheduler's own count. What getrusage gives is sampled by the clock that also wakes the players.
double ProcessorSeconds(pid_t process) {
  double nanoseconds = 0;
  for (const auto& thread : std::filesystem::directory_iterator(fmt::format("/proc/{}/task", process)))
    nanoseconds += std::stod(ReadFile(thread.path() / "schedstat").value());
  return nanoseconds / 1e9;
}

struct Player {
  std::string id;
  std::string token;
  std::int64_t version = 0;
  std::vector<double> waits;
  int failures = 0;

  void Play(const std::string& address, Clock::time_point start, int secondOfSave, const Json& save) {
    cloud::Remote server(address, {});
    // Notes the wait even if the request fails. In that case the answer stays null and failures
    // goes up by one.
    const auto ask = [&](const Json& request) {
      Json value;
      waits.push_back(
          MillisecondsOf([&] { failures += !cloud::Attempt([&] { value = cloud::ValueOfReply(server.Exchange(token, request)); }).Ok(); }));
      return value;
    };
    Json watches = Json::array();
    for (const char* name : {"DailyQuest", "WeeklyQuest", "a", "b"}) watches.push_back({{"collection", "quest"}, {"id", name}});

    for (int second = 0; second < kSeconds; ++second) {
      // The moments are counted from the start, so a slow answer does not shift the later polls.
      // If the moment has already passed, the poll goes out at once.
      std::this_thread::sleep_until(start + std::chrono::seconds(second));
      Json news = ask({{"op", "poll"}, {"watches", watches}, {"heard", 0}});
      for (size_t i = 0; i < news["changes"].size(); ++i) {
        // Changes and watches match by position. The version goes into the next poll as the one
        // already seen.
        for (const Json& state : news["changes"][i]["value"]) watches[i]["seen"] = state.at("version");
      }
      // Player 13 has 3 as secondOfSave and so saves in seconds 3 and 13.
      if (second % kSecondsBetweenSaves != secondOfSave) continue;
      for (int read = 0; read < 2; ++read) ask({{"op", "read"}, {"collection", "users"}, {"id", id}, {"known", version}});
      // The commit names the version that it builds on, and the count goes up right away, as each
      // save is taken to raise it by one. With 1 from Enrol, the first save names 1 and the second
      // 2.
      const Json unchanged = {{"collection", "users"}, {"id", id}, {"version", version++}};
      // A null answer counts as a failure as well. Since ask may have counted the same one, the
      // sum tells whether anything failed, not how often.
      failures +=
          ask({{"op", "commit"}, {"unchanged", unchanged}, {"writes", cloud::Encode({cloud::Write::Set({"users", id}, save)})}}).is_null();
    }
  }
};

std::vector<Player> Enrol(cloud::Store& store, int count) {
  std::vector<Player> players(count);
  cloud::SqlTransaction transaction = store.Begin();
  Json save = SaveAtWave(1);
  for (int i = 0; i < count; ++i) {
    players[i].id = fmt::format("player{}", i);
    players[i].token = store.NewToken(players[i].id);
    // Scatters the waves, so that neighbours do not rank next to each other: 0, 1919, 838 and so
    // on. As 7919 and 3000 share no factor, each wave comes up once in 3,000 players.
    save["Wave"] = i * 7919 % 3000;
    save["WaveProgression"] = i % 200;
    players[i].version = store.PutText({"users", players[i].id}, ToText(save));
  }
  transaction.Commit();
  return players;
}

void Crowd(benchmark::State& state) {
  // Every player needs a connection, so the soft limit on open files is raised to the hard one.
  // This comes before the server starts, since a child process inherits the limits.
  rlimit files{};
  getrlimit(RLIMIT_NOFILE, &files);
  files.rlim_cur = files.rlim_max;
  setrlimit(RLIMIT_NOFILE, &files);

  const Engine engine;
  const std::filesystem::path file = Engine::Options().dataFolder / "world.db";
  cloud::Store store(file);
  const int count = static_cast<int>(state.range(0));
  std::vector<Player> players = Enrol(store, count);
  const ServerProcess server(file);
  cloud::Http().Get(server.Address() + "/getCurrentDateUTCTime");  // The first request seeds the cloud.
  const Json save = SaveAtWave(2);
  // Read after the first request, so that the seeding is not charged to the crowd.
  const double workBefore = ProcessorSeconds(server.Id());

  for (auto _ : state) {
    // Two seconds ahead, to leave time for starting all the threads before the first poll is due.
    const Clock::time_point start = Clock::now() + 2s;
    std::vector<std::jthread> threads;
    // Spreads the polls evenly over the second: of 1,000 players, number 500 begins 500 ms after
    // the start. The index is captured by value because the loop goes on changing it. The rest may
    // be references, as the jthreads join at the end of each iteration.
    for (int i = 0; i < count; ++i)
      threads.emplace_back([&, i] { players[i].Play(server.Address(), start + i * 1000ms / count, i % kSecondsBetweenSaves, save); });
  }

  std::vector<double> waits;
  int failures = 0;
  for (const Player& player : players) {
    waits.insert(waits.end(), player.waits.begin(), player.waits.end());
    failures += player.failures;
  }
  // The percentiles below are read by index. Each player asks 26 times, 20 polls and two saves of
  // three requests, so 1,000 players give 26,000 waits and p99 is number 25,740.
  std::ranges::sort(waits);
  if (failures > 0) state.SkipWithError("requests failed");
  state.counters = {{"answers", waits.size()},
                    {"server_us_each", 1e6 * (ProcessorSeconds(server.Id()) - workBefore) / static_cast<double>(waits.size())},
                    {"median_ms", waits[waits.size() / 2]},
                    {"p99_ms", waits[waits.size() * 99 / 100]},
                    {"max_ms", waits.back()},
                    {"server_MB", PeakMegabytes(server.Id())}};
}
BENCHMARK(Crowd)->ArgName("players")->Arg(1000)->Arg(3900)->Iterations(1)->Unit(benchmark::kSecond);

void Board(benchmark::State& state) {
  const Engine engine;
  cloud::Store store(Engine::Options().dataFolder / "world.db");
  Enrol(store, 10'000);
  const cloud::ServerSide side = MakeServerSide();
  // Dereferenced without a check, so a job named "boards" must exist.
  const cloud::TimedJob& boards = *std::ranges::find(side.jobs, "boards", &cloud::TimedJob::name);
  const auto build = [&] {
    cloud::SqlTransaction transaction = store.Begin();
    boards.run({store, cloud::SystemTime()}, {}, {});
    transaction.Commit();
  };
  // Has to run before the indexes are added, as they stay in the store.
  state.counters["without_index_ms"] = MillisecondsOf(build);
  for (const cloud::Query& query : side.indexes) store.AddIndex(query);
  store.DeferFlushing();
  for (auto _ : state) build();
}
BENCHMARK(Board)->Iterations(5)->Unit(benchmark::kMillisecond);

}  // namespace

BENCHMARK_MAIN();
