#pragma once

#include "engine/math/Vec2.h"

// An affine map of the plane: where the two axes point and where the origin lies.
struct Transform {
  Vec2 xAxis{1, 0};
  Vec2 yAxis{0, 1};
  Vec2 origin;

  // Scales, then turns, then moves.
  static Transform Of(Vec2 position, float degrees = 0, Vec2 scale = {1, 1}) {
    const Vec2 axis = degrees == 0 ? Vec2{1, 0} : Vec2{1, 0}.Rotated(degrees);
    return {axis * scale.x, Vec2{-axis.y, axis.x} * scale.y, position};
  }

  constexpr Vec2 Direction(Vec2 v) const { return xAxis * v.x + yAxis * v.y; }
  constexpr Vec2 Point(Vec2 p) const { return Direction(p) + origin; }

  // `inner` is applied first.
  constexpr Transform operator*(const Transform& inner) const {
    return {Direction(inner.xAxis), Direction(inner.yAxis), Point(inner.origin)};
  }

  // Negative for a mirror image.
  constexpr float Determinant() const { return xAxis.x * yAxis.y - xAxis.y * yAxis.x; }

  // A map that flattens the plane has no inverse; everything then goes back to the origin.
  constexpr Transform Inverse() const {
    const float determinant = Determinant();
    if (determinant == 0) return {{}, {}, {}};
    Transform inverse{Vec2{yAxis.y, -xAxis.y} / determinant, Vec2{-yAxis.x, xAxis.x} / determinant, {}};
    inverse.origin = -inverse.Direction(origin);
    return inverse;
  }
};
