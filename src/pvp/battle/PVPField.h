#pragma once

#include "definitions/types/Enums.h"
#include "engine/math/Vec2.h"

class Object;

// The player's castle stands where it stands at home, and the rival's is its mirror image: so near that both are in view, and that every
// hero reaches the other wall.
namespace PVPField {

inline constexpr float kMiddle = 3.6f;

// Of what stands at `home` on the player's side.
constexpr Vec2 PlaceOf(UnitTag side, Vec2 home) { return side == UnitTag::Player ? home : Vec2{2 * kMiddle - home.x, home.y}; }

}  // namespace PVPField

// The camera, the scenery and all that fighters need, but no castles.
void AddPVPField(Object& world);
