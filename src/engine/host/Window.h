#pragma once

#include <string>

// The game on a real screen: the window, its events and the main loop. Make it right after an Engine that is not headless.
class Window {
 public:
  // Whether a window can be opened here. Ask before making the engine, to fall back on a run without one.
  static bool HasDisplay();

  // Throws std::runtime_error, with the reason, if there is none to be had.
  explicit Window(const std::string& title);
  Window(const Window&) = delete;

  // Until the player closes the window or the game asks to quit; then it calls Engine::NotifyQuit.
  void Run();

  // Handles the window's events, waits until a tick is due and runs the ticks that are, with a picture after the last.
  void Step();

 private:
  void HandleEvents();

  // In seconds of the steady clock.
  double nextTick_ = 0;
  int ticksSincePicture_ = 0;
  bool minimized_ = false;
};
