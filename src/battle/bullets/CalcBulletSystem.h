#pragma once

#include "definitions/types/Enums.h"
#include "engine/math/Vec2.h"

// The geometry of a shot.
namespace CalcBulletSystem {

// Short shots are slower, so that they can be seen too.
float GetDynamicBulletSpeed(Vec2 from, Vec2 to, float rawSpeed);

// Where a flying bullet starts, relative to where it is fired.
Vec2 StartOffset(DirectionAndPosition direction);

// The point at `x` on the arc that stands `height` above the middle of the straight line.
Vec2 PointOnArc(Vec2 start, Vec2 landing, float height, float x);

}  // namespace CalcBulletSystem
