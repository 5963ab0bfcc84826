#pragma once

#include <vector>

#include "engine/math/Rect.h"

class Object;

// What numbers and bars keep clear of, so that a crowd at the wall can still be read.
struct Face {
  Object* unit;
  // In the world. A boss is recognised by all of its figure, and has its bar above.
  Rect area;
  bool isBoss;
};

// Of all who live on the field.
std::vector<Face> FacesOnField();

// Whoever is taller than this is shown as a boss.
inline constexpr float kBossHeight = 2;
