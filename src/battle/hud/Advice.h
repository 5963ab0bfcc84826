#pragma once

#include <functional>
#include <string>

#include "engine/draw/Sprite.h"

// One thing that would help after a lost battle.
struct Advice {
  std::string what, why;
  Sprite icon;
  // Takes the player there, from the main screen.
  std::function<void()> go;
};
