// From the command to the first picture of the title, and to the castle of a late player, ready to be used; the latter must take less than
// two seconds. The yardstick is a bare SDL program that opens the same window and clears it. This program starts itself again for each,
// so that loading the libraries and the graphics driver is counted too. Without a display, window and sound are only in memory.
#include <benchmark/benchmark.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>

#include "app/title/TitleScreen.h"
#include "engine/FinishPicture.h"
#include "engine/host/Window.h"
#include "game/LatePlayer.h"
#include "game/Launcher.h"

namespace {

constexpr Vec2 kSize{1920, 1080};
constexpr unsigned kPatienceSeconds = 30;
constexpr std::chrono::seconds kLongestStart(2);

bool isGood = true;

// Closing down is not part of the start.
[[noreturn]] void EndAtOnce() {
  FinishPicture();
  _exit(Log::ErrorCount() > 0 ? EXIT_FAILURE : EXIT_SUCCESS);
}

int StartUpTo(std::string_view goal, const std::filesystem::path& folder) {
  alarm(kPatienceSeconds);
  if (goal == "bare") {
    const Engine engine({.dataFolder = folder});
    const Window window("Bare", kSize);
    SDL_RenderClear(Renderer::Current()->Native());
    EndAtOnce();
  }
  static bool isShown = false;
  Engine::Draw.Add([goal] { isShown = goal == "title" ? TitleScreen::Instance != nullptr : Game::IsReady(); });
  Engine::FrameStart.Add([] {
    if (isShown) EndAtOnce();
  });
  Launch({.engine = {.dataFolder = folder, .headless = false}, .size = kSize});
  return EXIT_FAILURE;
}

void Start(benchmark::State& state, std::string goal) {
  static const LatePlayer player;
  std::string self = "/proc/self/exe", flag = "--up-to", folder = player.folder;
  char* const arguments[]{self.data(), flag.data(), goal.data(), folder.data(), nullptr};
  for (auto _ : state) {
    const auto start = std::chrono::steady_clock::now();
    pid_t child = 0;
    int status = 0;
    if (posix_spawn(&child, self.c_str(), nullptr, nullptr, arguments, environ) != 0 || waitpid(child, &status, 0) != child ||
        status != 0) {
      state.SkipWithError("the start failed");
      isGood = false;
      break;
    }
    if (std::chrono::steady_clock::now() - start < kLongestStart) continue;
    state.SetLabel("too slow");
    isGood = false;
  }
}

BENCHMARK_CAPTURE(Start, BareSdl, "bare")->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(5);
BENCHMARK_CAPTURE(Start, Title, "title")->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(5);
BENCHMARK_CAPTURE(Start, LateCastle, "castle")->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(5);

}  // namespace

int main(int argc, char** argv) {
  if (argc == 4 && std::string_view(argv[1]) == "--up-to") return StartUpTo(argv[2], argv[3]);
  if (!Window::HasDisplay()) {
    setenv("SDL_VIDEODRIVER", "offscreen", true);
    setenv("SDL_AUDIODRIVER", "dummy", true);
  }
  benchmark::Initialize(&argc, argv);
  benchmark::RunSpecifiedBenchmarks();
  return isGood ? EXIT_SUCCESS : EXIT_FAILURE;
}
