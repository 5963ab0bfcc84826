#pragma once

#include <algorithm>

#include "engine/math/Vec2.h"

struct Rect {
  float x = 0;
  float y = 0;
  float w = 0;
  float h = 0;

  static constexpr Rect Around(Vec2 center, Vec2 size) { return {center.x - size.x / 2, center.y - size.y / 2, size.x, size.y}; }

  constexpr bool operator==(const Rect&) const = default;
  constexpr Vec2 Min() const { return {x, y}; }
  constexpr Vec2 Max() const { return {x + w, y + h}; }
  constexpr Vec2 Size() const { return {w, h}; }
  constexpr Vec2 Center() const { return {x + w / 2, y + h / 2}; }
  constexpr bool Contains(Vec2 p) const { return p.x >= x && p.x < x + w && p.y >= y && p.y < y + h; }
  constexpr bool Overlaps(const Rect& r) const { return x < r.x + r.w && r.x < x + w && y < r.y + r.h && r.y < y + h; }
  // Without width or height where the two do not meet.
  constexpr Rect Intersection(const Rect& r) const {
    const float left = std::max(x, r.x), top = std::max(y, r.y);
    return {left, top, std::max(0.f, std::min(x + w, r.x + r.w) - left), std::max(0.f, std::min(y + h, r.y + r.h) - top)};
  }
};
