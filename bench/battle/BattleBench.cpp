// What a frame of a crowded battle costs, and how that grows with the crowd. `speed` is game time per real time. The yardstick is the same
// number of fighters in a plain array, which walk, choose the nearest enemy and hit it, without skills, bullets or animations.
// `Career` is the whole game from wave 200 on, with its shopping and saving; its speed must be 1,000 or more.
#include <benchmark/benchmark.h>

#include <chrono>

#include "battle/Siege.h"
#include "game/LatePlayer.h"

namespace {

constexpr int kWarmUpFrames = 30 * Time::kFramesPerSecond;
constexpr int kMeasuredFrames = 120 * Time::kFramesPerSecond;
constexpr double kLeastCareerSpeed = 1000;

bool isGood = true;

void Report(benchmark::State& state, int enemies) {
  state.counters["speed"] = benchmark::Counter(Time::kStep, benchmark::Counter::kIsIterationInvariantRate);
  state.counters["per enemy"] = benchmark::Counter(enemies, benchmark::Counter::kIsIterationInvariantRate | benchmark::Counter::kInvert);
}

void PlainArray(benchmark::State& state, int defenders) {
  struct Enemy {
    Vec2 place;
    float health = 0;
  };
  Random random;
  std::vector<Enemy> enemies(state.range());
  int frame = 0;
  for (auto _ : state) {
    for (Enemy& enemy : enemies) {
      if (enemy.health <= 0) enemy = {{random.Range(15.f, 18.f), random.Range(-3.f, -1.f)}, 30};
      enemy.place = MoveTowards(enemy.place, {0, enemy.place.y}, 1.5f * Time::kStep);
    }
    for (int defender = ++frame % Time::kFramesPerSecond; defender < defenders; defender += Time::kFramesPerSecond) {
      const Vec2 place{-2, static_cast<float>(defender % 7)};
      --std::ranges::min_element(enemies, {}, [&](const Enemy& enemy) { return Distance(place, enemy.place); })->health;
    }
    benchmark::DoNotOptimize(enemies.data());
    benchmark::ClobberMemory();
  }
  Report(state, state.range());
}

// Besides the twelve heroes.
void Battle(benchmark::State& state, int towers, int archers) {
  const int enemies = state.range();
  Siege siege(towers, archers);
  siege.arena.StartBattle();
  for (int frame = 0; frame < kWarmUpFrames; ++frame) siege.Step(enemies);
  const size_t before = siege.spawned;
  for (auto _ : state) siege.Step(enemies);
  Report(state, enemies);
  state.counters["kills"] = static_cast<double>(siege.spawned - before);
  if (Log::ErrorCount() > 0) state.SkipWithError("the battle logged errors");
}

void Career(benchmark::State& state) {
  constexpr int kWaves = 30;
  const LatePlayer late;
  const Engine engine({.dataFolder = late.folder, .seed = 7});
  Game::Start();
  HeadlessPlayer::WaitUntilReady();
  const int64_t start = Time::Steps();
  const auto realStart = std::chrono::steady_clock::now();
  for (auto _ : state) HeadlessPlayer().PlayUntil(LatePlayer::kWave + kWaves);
  const std::chrono::duration<double> real = std::chrono::steady_clock::now() - realStart;
  const double speed = static_cast<double>(Time::Steps() - start) * Time::kStep / real.count();
  state.counters["speed"] = speed;
  isGood = speed >= kLeastCareerSpeed;
  if (!isGood) state.SetLabel("too slow");
  if (Log::ErrorCount() > 0) state.SkipWithError("the career logged errors");
}

BENCHMARK_CAPTURE(PlainArray, 32 defenders, 32)->Arg(70)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(Battle, 32 defenders, 0, 20)->Arg(70)->Iterations(kMeasuredFrames)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(PlainArray, 44 defenders, 44)->Arg(100)->Arg(200)->Arg(400)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(Battle, 44 defenders, 8, 24)->Arg(100)->Arg(200)->Arg(400)->Iterations(kMeasuredFrames)->Unit(benchmark::kMicrosecond);
BENCHMARK(Career)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace

int main(int argc, char** argv) {
  benchmark::Initialize(&argc, argv);
  benchmark::RunSpecifiedBenchmarks();
  return isGood && Log::ErrorCount() == 0 ? EXIT_SUCCESS : EXIT_FAILURE;
}
