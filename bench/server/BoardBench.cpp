// The ten-minute job that builds both boards, over 10,000 players, against reading all their documents once.

#include <benchmark/benchmark.h>

#include "community/boards/Boards.h"
#include "engine/core/Engine.h"
#include "engine/data/Json.h"
#include "player/account/VersionControl.h"
#include "player/document/FB_SaveData.h"
#include "server/ServerSide.h"

namespace {

// Fills a store with made-up player documents, then times the server's own "boards" job on it,
// each round in a transaction of its own. One full read afterwards, timed by hand, gives the
// figure to compare with.
constexpr int kPlayers = 10'000;

void BuildBoards(benchmark::State& state) {
  const Engine engine(EngineOptions{});
  const cloud::ServerSide side = MakeServerSide({.withBots = false});
  cloud::Store store(Engine::Options().dataFolder / "cloud.sqlite");
  for (const cloud::Query& index : side.indexes) store.AddIndex(index);

  // About 20 KB, as that of a player who has come some way.
  FB_SaveData save;
  save.InventoryList.resize(170);
  save.WP_LastReset = cloud::OnMonday(DateTime::UtcNow());
  Json document = ToJson(save);
  // One transaction around all the writes spares SQLite a commit per player.
  cloud::SqlTransaction filling = store.Begin();
  for (int player = 0; player < kPlayers; ++player) {
    // The factors scatter the values without dice, so each run has the same players: player 1 gets
    // wave 1917, player 2 gets 833. In the next line an int holds the product up to player 20,505.
    document["Wave"] = player * 7919 % 3001;
    document["WaveProgression"] = player * 104'729 % 401;
    store.Put({VersionControl::DatabasePath(), fmt::format("player{}", player)}, document);
  }
  filling.Commit();

  const cloud::TimedJob& job = *std::ranges::find(side.jobs, "boards", &cloud::TimedJob::name);
  for ([[maybe_unused]] const auto round : state) {
    cloud::SqlTransaction transaction = store.Begin();
    job.run({store, DateTime::UtcNow(), {}}, DateTime::UtcNow(), {});
    transaction.Commit();
  }
  // A job that ranked too few players would look fast, so a short board voids the result.
  if (std::ssize(Boards::RanksIn(store.Get(Boards::kWeekly))) != Boards::kLength) state.SkipWithError("the board is not full");

  const auto start = std::chrono::steady_clock::now();
  benchmark::DoNotOptimize(store.Find({.collection = VersionControl::DatabasePath()}));
  state.counters["read_all_ms"] = std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}
BENCHMARK(BuildBoards)->Unit(benchmark::kMillisecond)->Iterations(10);

}  // namespace

BENCHMARK_MAIN();
