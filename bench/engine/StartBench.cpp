// From the command to the first picture of the title. The yardstick is a bare SDL program that opens the same window and clears it. This
// program starts itself again for both, so that loading the libraries and the graphics driver is counted too.
#include <benchmark/benchmark.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/FinishPicture.h"
#include "engine/core/Engine.h"
#include "engine/core/Scenes.h"
#include "engine/host/Picture.h"
#include "engine/ui/Canvas.h"
#include "game/Game.h"

namespace {

constexpr int kMostTicks = 600;

// Ends at once: closing down is not part of the start.
[[noreturn]] void ShowFirstPicture(bool ofTheGame) {
  const Engine engine;
  Renderer& renderer = Renderer::ForPictures();
  if (ofTheGame) {
    Game::Start();
    for (int tick = 0; !Scenes::Find<Canvas>(); ++tick) {
      if (tick == kMostTicks) _exit(EXIT_FAILURE);
      Engine::Tick();
    }
    DrawPicture(renderer);
  } else {
    SDL_RenderClear(renderer.Native());
  }
  FinishPicture();
  std::filesystem::remove_all(Engine::Options().dataFolder);
  _exit(Log::ErrorCount() > 0 ? EXIT_FAILURE : EXIT_SUCCESS);
}

void Start(benchmark::State& state, std::string what) {
  std::string self = "/proc/self/exe";
  char* const arguments[]{self.data(), what.data(), nullptr};
  for (auto _ : state) {
    pid_t child = 0;
    int status = 0;
    if (posix_spawn(&child, self.c_str(), nullptr, nullptr, arguments, environ) != 0 || waitpid(child, &status, 0) != child ||
        status != 0) {
      state.SkipWithError("the start failed");
      break;
    }
  }
}

BENCHMARK_CAPTURE(Start, BareSdl, "bare")->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(8);
BENCHMARK_CAPTURE(Start, Game, "game")->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(8);

}  // namespace

int main(int argc, char** argv) {
  const std::string_view first = argc > 1 ? argv[1] : "";
  if (first == "bare" || first == "game") ShowFirstPicture(first == "game");
  benchmark::Initialize(&argc, argv);
  benchmark::RunSpecifiedBenchmarks();
}
