#pragma once

#include <optional>
#include <string>

#include "engine/core/Ref.h"
#include "engine/host/InBetween.h"
#include "engine/host/TickClock.h"
#include "engine/math/Vec2.h"

union SDL_Event;

// The game on a real screen: the window, its events and the main loop. Make it right after an Engine that is not headless.
class Window : public Tracked {
 public:
  // Whether a window can be opened here. Ask before making the engine, to fall back on a run without one.
  static bool HasDisplay();

  // Throws std::runtime_error, with the reason, if there is none to be had. Without a size it takes most of the desktop.
  explicit Window(const std::string& title, std::optional<Vec2> size = {});
  Window(const Window&) = delete;

  // Until the player closes the window or the game asks to quit; then it calls Engine::NotifyQuit.
  void Run();

  // Handles the window's events, waits until a tick is due and runs the ticks that are, with a picture after the last. At more than
  // sixty pictures a second it waits only until the next of those.
  void Step();

 private:
  void Handle(const SDL_Event& event);
  void HandleWindowEvent(int kind);
  void ReadScreen();
  void StepWithPicturesBetween(int rate);
  void Draw();

  TickClock clock_;
  InBetween inBetween_;
  double lastPicture_ = 0;
  int ticksSincePicture_ = 0;
  bool minimized_ = false;
  bool hasFocus_ = true;
  // On a dense screen the mouse is counted in larger units than the picture.
  float pixelsPerPoint_ = 1;
};
