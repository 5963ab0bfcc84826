#pragma once

#include <filesystem>
#include <functional>
#include <optional>
#include <string_view>

#include "engine/core/Event.h"

struct EngineOptions {
  // One folder is one device with one player. Empty: a fresh folder that is removed afterwards.
  std::filesystem::path dataFolder;
  // The definitions and texts, and what the build made of the art and the scores. Empty: its own.
  std::filesystem::path assetFolder;
  std::filesystem::path contentFolder;
  // Where the random streams start; without it, somewhere new each time.
  std::optional<int64_t> seed;
  // Nobody watches: ticks come as fast as they can be computed, the clock is virtual, and there is no window and no sound.
  bool headless = true;
};

// The world of objects and its frame. There is one at a time; making it starts everything afresh, and its end destroys all objects
// and forgets all state. It needs neither window nor sound: those attach themselves to its events.
//
// A frame: posted calls, input, OnStart of what is new, updates, routines that are due, tweens, OnStart again, late updates, drawing,
// routines that wait for the end of the frame, destruction.
class Engine {
 public:
  explicit Engine(EngineOptions options = {});
  Engine(const Engine&) = delete;
  ~Engine();

  // With all folders filled in.
  static const EngineOptions& Options();
  static std::string_view Version();

  // 1/60 s of real time: as many frames as the time scale asks for, and at least one. With `draw`, the last of them raises Draw.
  static void Tick(bool draw = false);
  // The next tick has at least that many frames, though no more time passes in it: for a load that takes a step in each frame.
  static void HurryNextTick(int frames);

  // Runs `action` on the main thread at the start of the next frame. The only call that other threads may make.
  static void Post(std::function<void()> action);

  // Calls OnFocus when the focus changes.
  static void SetFocus(bool hasFocus);

  // Asks the main loop to end.
  static void Quit();
  static bool IsQuitRequested();
  // Calls OnQuit, once. The main loop does it when it ends; an engine that is destroyed without it is like a game that was killed.
  static void NotifyQuit();

  // Runs when this engine ends, after all objects are gone, the latest first: for state that lives outside objects.
  static void AtShutdown(std::function<void()> action);

  // At the start of each frame, for input and for answers from outside.
  static inline Event<> FrameStart;
  static inline Event<> Draw;
  static inline Event<> LowMemory;
  // After all OnQuit hooks, for what must be the very last.
  static inline Event<> Quitting;

 private:
  static void RunFrame(bool gameTimePasses, double realSeconds, bool draw);
};
