// What the engine's frame costs on top of the work itself: 10,000 walkers as components, and as a plain array of objects.
#include <benchmark/benchmark.h>

#include "engine/core/Engine.h"
#include "engine/core/Scenes.h"
#include "engine/math/Random.h"

namespace {

// PlainArray and Components move the same number of walkers with the same Patrol::Step, so the
// difference between their times is what the engine adds. One loops over a vector, the other lets
// Engine::Tick call OnUpdate on each component.
constexpr int kWalkers = 10'000;

// Walks towards a point and turns round there.
struct Patrol {
  // The order matters: the constructor takes the height of to from from, which must be initialized
  // first.
  Vec2 from, to;
  float speed;

  explicit Patrol(Random& random)
      : from{random.Range(-8.f, 0.f), random.Range(-3.f, 3.f)}, to{random.Range(1.f, 16.f), from.y}, speed(random.Range(1.f, 3.f)) {}

  void Step(Vec2& position, float seconds) {
    position = MoveTowards(position, to, speed * seconds);
    // Relies on MoveTowards landing exactly on the target.
    if (position == to) std::swap(from, to);
  }
};

void PlainArray(benchmark::State& state) {
  struct Walker {
    Patrol patrol;
    Vec2 position;
  };
  Random random;
  std::vector<Walker> walkers;
  for (int i = 0; i < kWalkers; ++i) walkers.push_back({Patrol(random), {}});
  for (auto _ : state) {
    for (Walker& walker : walkers) walker.patrol.Step(walker.position, Time::kStep);
    benchmark::DoNotOptimize(walkers.data());
    benchmark::ClobberMemory();
  }
}

void Components(benchmark::State& state) {
  struct Walker : Component {
    Patrol patrol;
    explicit Walker(Random& random) : patrol(random) {}
    void OnUpdate() override { patrol.Step(object().localPosition, Time::Delta()); }
  };
  const Engine engine;
  Random random;
  for (int i = 0; i < kWalkers; ++i) Scenes::Survivors().AddChild<Walker>("walker", random);
  // The first tick after the walkers are added stays untimed.
  Engine::Tick();
  for (auto _ : state) Engine::Tick();
}

BENCHMARK(PlainArray)->Unit(benchmark::kMicrosecond);
BENCHMARK(Components)->Unit(benchmark::kMicrosecond);

}  // namespace

BENCHMARK_MAIN();
