#pragma once

#include "engine/data/Enum.h"

ENUM(TimeSpaceType, Game, UI, System, Net);

// A clock with a scale that eases towards its target. A pause stops its timers, but not its DeltaTime.
struct TimeSpace {
  float currentScale = 1;
  float targetScale = 1;
  // The share of the remaining distance that is covered in a second.
  float scaleChangeFactor = 2;
  bool IsPaused = false;
  float DeltaTime = 0;
};
