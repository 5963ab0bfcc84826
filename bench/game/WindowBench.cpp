// What a player waits for after a tap, and how much memory the game has taken by the end, with pictures at 1920 x 1080 and sound. It
// follows the play that opens every window of a late game, or the plays named on the command line, and fails if a tap holds up a picture
// for more than 50 ms or the game takes more than 400 MB.
//
// A picture's time is its tick, its list of triangles, and the decoding and handing over of what it shows for the first time; filling the
// pixels is the graphics card's work. The yardsticks are the same picture once more, and the memory of a bare window.
#include <malloc.h>
#include <sys/resource.h>

#include <bit>
#include <chrono>
#include <ctime>

#include "app/panels/UIPanelControllerBase.h"
#include "engine/FinishPicture.h"
#include "engine/core/Engine.h"
#include "engine/data/Files.h"
#include "engine/draw/Screen.h"
#include "engine/host/Picture.h"
#include "engine/input/Input.h"
#include "engine/play/Play.h"
#include "engine/sound/SoundDevice.h"
#include "game/Game.h"
#include "game/GamePlayCommands.h"

namespace {

constexpr double kMostMilliseconds = 50;
constexpr long kMostMegabytes = 400;
constexpr unsigned kTicksAfterATap = 32;

long PeakMegabytes() {
  rusage usage{};
  getrusage(RUSAGE_SELF, &usage);
  return usage.ru_maxrss / 1024;
}

// The clock also counts other programs, and the processor's time counts threads that run side by side: the lesser is nearer the truth.
double MillisecondsOf(const std::function<void()>& work) {
  const auto start = std::chrono::steady_clock::now();
  const std::clock_t processorStart = std::clock();
  work();
  return std::min(std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count(),
                  1000.0 * static_cast<double>(std::clock() - processorStart) / CLOCKS_PER_SEC);
}

double TimePicture() {
  Renderer& renderer = Renderer::ForPictures();
  const double time = MillisecondsOf([&] { DrawPicture(renderer); });
  FinishPicture();
  return time;
}

const UIPanelBase* TopWindow() {
  const UIPanelControllerBase* stack = UIPanelControllerBase::Current;
  return stack && !stack->IsZeroPanel() ? stack->OpeningPanels().back().Get() : nullptr;
}

// Keeps the slowest picture of each window. Without a graphics card pictures are dear, so after a tap they are drawn ever more rarely.
class Stopwatch {
 public:
  struct Times {
    double tick = 0, picture = 0, again = 0;
    double Total() const { return tick + picture; }
  };
  std::map<std::string, Times> slowest;

  void Tick() {
    const UIPanelBase* before = TopWindow();
    const double tick = MillisecondsOf([] { Engine::Tick(); });
    if (!Game::IsReady()) {
      // Pages are loaded ahead behind the title.
      TimePicture();
      return;
    }
    const UIPanelBase* window = TopWindow();
    sinceTap_ = Input::PointerReleased() || window != before ? 1 : sinceTap_ + 1;
    if (sinceTap_ > kTicksAfterATap) return;

    const Times times{tick, std::has_single_bit(sinceTap_) ? TimePicture() : 0};
    Times& worst = slowest[window ? TypeName(typeid(*window)) : "(no window)"];
    if (times.Total() <= worst.Total()) return;
    worst = times;
    worst.again = TimePicture();
  }

 private:
  unsigned sinceTap_ = kTicksAfterATap;
};

long MegabytesOfABareWindow() {
  const Engine engine;
  SDL_RenderClear(Renderer::ForPictures().Native());
  FinishPicture();
  return PeakMegabytes();
}

struct RunningGame {
  explicit RunningGame(const std::filesystem::path& folder) : engine({.dataFolder = folder, .seed = 7}) {
    // A real start would not inherit the heap of the one before.
    malloc_trim(0);
    Renderer::ForPictures();
    Screen::SetWatched(true);
    Game::Start();
  }

  Engine engine;
  SoundDevice sound;
};

bool Follow(const std::filesystem::path& file, Stopwatch& stopwatch) {
  const std::filesystem::path folder = MakeTempFolder();
  std::optional<RunningGame> game(folder);
  Play play;
  play.tick = [&] { stopwatch.Tick(); };
  AddGamePlayCommands(play);
  play.AddCommand("restart", [&](Play&, const Play::Arguments&) { game.emplace(folder); });
  // Another size would mean another renderer, which has to load everything anew.
  play.AddCommand("screen", [](Play&, const Play::Arguments&) {});
  play.AddCommand("picture", [](Play&, const Play::Arguments&) {});
  const std::optional<std::string> failure = play.RunFile(Engine::Options().assetFolder / "../tests/plays" / file);
  if (failure) fmt::print("{}\n", *failure);
  game.reset();
  std::filesystem::remove_all(folder);
  return !failure;
}

}  // namespace

int main(int argc, char** argv) {
  setenv("SDL_AUDIODRIVER", "dummy", true);
  const long bare = MegabytesOfABareWindow();
  Stopwatch stopwatch;
  bool isGood = argc > 1 || Follow("every-window.play", stopwatch);
  for (const char* file : std::span(argv, argc).subspan(1)) isGood &= Follow(file, stopwatch);

  fmt::print("{:36} {:>8} {:>8} {:>8} {:>8}\n", "slowest picture of, in ms", "in all", "tick", "picture", "again");
  for (const auto& [name, times] : stopwatch.slowest) {
    const bool isSlow = times.Total() > kMostMilliseconds;
    fmt::print("{:36} {:8.1f} {:8.1f} {:8.1f} {:8.1f}{}\n", name, times.Total(), times.tick, times.picture, times.again,
               isSlow ? "  too slow" : "");
    isGood &= !isSlow;
  }
  fmt::print("{} MB at most; a bare window takes {} MB\n", PeakMegabytes(), bare);
  return isGood && PeakMegabytes() < kMostMegabytes ? EXIT_SUCCESS : EXIT_FAILURE;
}
