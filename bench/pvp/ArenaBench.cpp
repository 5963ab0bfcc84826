// What the way to the arena and the way home cost, with full teams. `waited` is what the player waits at 60 frames a second, the curtain
// included. The yardstick is the start of the whole game.

#include <benchmark/benchmark.h>

#include "pvp/PvpTest.h"

namespace {

class Veteran : public PvpTest {
 public:
  Veteran() {
    LoadVeteran();
    int slot = 3;
    for (const char* family : {"h004", "h005", "h006", "h007", "h008", "h010", "h011", "h012", "h013"})
      Place(std::string(family) + "t1c1", slot++);
    WaitForRivals();
  }
  void TestBody() override {}
  using GameTest::RestartGame;
};

void Travel(benchmark::State& state, bool isWayThere) {
  const Veteran game;
  double waited = 0;
  for (auto _ : state) {
    const auto go = [&](bool counts, const auto& way) {
      const auto start = std::chrono::steady_clock::now();
      const double departure = Time::RealNow();
      way();
      if (!counts) return;
      state.SetIterationTime(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
      waited += Time::RealNow() - departure;
    };
    go(isWayThere, [] { Veteran::Attack(Veteran::Rivals().front()); });
    go(!isWayThere, Veteran::GoHome);
  }
  state.counters["waited"] = benchmark::Counter(waited, benchmark::Counter::kAvgIterations);
}
BENCHMARK_CAPTURE(Travel, There, true)->UseManualTime()->Iterations(100)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Travel, Home, false)->UseManualTime()->Iterations(100)->Unit(benchmark::kMillisecond);

void StartTheGame(benchmark::State& state) {
  Veteran game;
  for (auto _ : state) game.RestartGame();
}
BENCHMARK(StartTheGame)->Iterations(20)->Unit(benchmark::kMillisecond);

}  // namespace

BENCHMARK_MAIN();
