#pragma once

#include <string_view>

#include "engine/math/Vec2.h"

class Object;

// The three first heroes, who look over the edge of a result. `feet` is where the middle one stands; add them before what covers their
// legs.
void AddOnlookers(Object& parent, Vec2 feet, float scale, std::string_view animation);
