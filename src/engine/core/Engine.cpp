#include "engine/core/Engine.h"

#include <cmath>
#include <mutex>
#include <random>

#include "engine/core/Lifecycle.h"
#include "engine/core/RoutineTask.h"
#include "engine/core/Scenes.h"
#include "engine/data/Files.h"
#include "engine/math/Random.h"
#include "engine/tween/Tween.h"

namespace {

struct State {
  EngineOptions options;
  bool ownsDataFolder = false;
  int64_t ticks = 0;
  // The share of a frame that earlier ticks have earned and not used.
  double frameCredit = 0;
  int leastFrames = 1;
  bool hasFocus = true;
  bool quitRequested = false;
  bool quitNotified = false;
};
std::optional<State> state;
std::vector<std::function<void()>> shutdownActions;

std::mutex postedMutex;
std::vector<std::function<void()>> posted;

std::vector<std::function<void()>> TakePosted() {
  const std::lock_guard lock(postedMutex);
  return std::exchange(posted, {});
}

// An installed game has what it needs beside itself, wherever that is; one that was only built leaves it where the build did.
void FindContent(EngineOptions& options) {
  const std::filesystem::path installed = std::filesystem::canonical("/proc/self/exe").parent_path() / KEEPWARD_INSTALLED;
  const bool isInstalled = std::filesystem::exists(installed);
  if (options.assetFolder.empty()) options.assetFolder = isInstalled ? installed / "assets" : KEEPWARD_ASSETS;
  if (options.contentFolder.empty()) options.contentFolder = isInstalled ? installed / "content" : KEEPWARD_CONTENT;
}

State& Running() {
  if (!state) throw std::logic_error("no engine is running");
  return *state;
}

}  // namespace

Engine::Engine(EngineOptions options) {
  if (state) throw std::logic_error("an engine is running already");
  const bool ownsDataFolder = options.dataFolder.empty();
  if (ownsDataFolder) options.dataFolder = MakeTempFolder();
  FindContent(options);
  std::filesystem::create_directories(options.dataFolder);

  Random::SeedAll(options.seed ? *options.seed : std::random_device()());
  state = State{.options = std::move(options), .ownsDataFolder = ownsDataFolder};
  Time::scale = 1;
  Time::frame_ = Time::steps_ = 0;
  Time::realNow_ = Time::delta_ = Time::realDelta_ = 0;
}

Engine::~Engine() {
  Scenes::Reset();
  RoutineTask::Reset();
  Tween::Reset();
  while (!shutdownActions.empty()) {
    const std::function<void()> action = std::move(shutdownActions.back());
    shutdownActions.pop_back();
    Guard("shutdown", nullptr, action);
  }
  Lifecycle::Reset();
  for (Event<>* event : {&FrameStart, &Draw, &LowMemory, &Quitting}) event->Clear();
  TakePosted();

  std::error_code ignored;
  if (state->ownsDataFolder) std::filesystem::remove_all(state->options.dataFolder, ignored);
  state.reset();
}

const EngineOptions& Engine::Options() { return Running().options; }

std::string_view Engine::Version() { return KEEPWARD_VERSION; }

void Engine::Tick(bool draw) {
  State& self = Running();
  self.frameCredit += std::max(0.f, Time::scale);
  const int steps = Saturate<int>(self.frameCredit + 1e-6);
  self.frameCredit -= steps;

  const int frames = std::max(steps, std::exchange(self.leastFrames, 1));
  for (int frame = 1; frame <= frames; ++frame) {
    const double realNow = (static_cast<double>(self.ticks) + static_cast<double>(frame) / frames) / Time::kFramesPerSecond;
    RunFrame(frame <= steps && Time::scale > 0, realNow - Time::realNow_, draw && frame == frames);
  }
  ++self.ticks;
}

void Engine::HurryNextTick(int frames) { Running().leastFrames = std::max(frames, 1); }

void Engine::RunFrame(bool gameTimePasses, double realSeconds, bool draw) {
  ++Time::frame_;
  Time::steps_ += gameTimePasses;
  Time::delta_ = gameTimePasses ? Time::kStep : 0;
  Time::realDelta_ = static_cast<float>(realSeconds);
  Time::realNow_ += realSeconds;

  for (const auto& action : TakePosted()) Guard("posted call", nullptr, action);
  FrameStart.Raise();
  Lifecycle::RunStarts();
  Lifecycle::RunUpdates();
  RoutineTask::ResumeDue();
  Tween::AdvanceAll();
  Lifecycle::RunStarts();
  Lifecycle::RunLateUpdates();
  if (draw) Draw.Raise();
  RoutineTask::ResumeAtFrameEnd();
  Lifecycle::RunDestruction();
}

void Engine::Post(std::function<void()> action) {
  const std::lock_guard lock(postedMutex);
  posted.push_back(std::move(action));
}

void Engine::SetFocus(bool hasFocus) {
  if (std::exchange(Running().hasFocus, hasFocus) != hasFocus) Lifecycle::NotifyFocus(hasFocus);
}

void Engine::Quit() { Running().quitRequested = true; }

bool Engine::IsQuitRequested() { return Running().quitRequested; }

void Engine::NotifyQuit() {
  if (std::exchange(Running().quitNotified, true)) return;
  Lifecycle::NotifyQuit();
  Quitting.Raise();
}

void Engine::AtShutdown(std::function<void()> action) { shutdownActions.push_back(std::move(action)); }
