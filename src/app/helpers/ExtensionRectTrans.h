#pragma once

#include "engine/math/Vec2.h"

namespace ExtensionRectTrans {

// The cells of a screen that is cut into three by three.
enum class AnchorSqrt { Center, TopLeft, TopCenter, TopRight, Left, Right, BottomLeft, BottomCenter, BottomRight };

// The cell that a direction points at, with y upwards.
constexpr AnchorSqrt GetAnchorSqrt(Vec2 pos) {
  using enum AnchorSqrt;
  constexpr AnchorSqrt kCells[3][3] = {{BottomLeft, BottomCenter, BottomRight}, {Left, Center, Right}, {TopLeft, TopCenter, TopRight}};
  const auto third = [](float value) { return value < 0 ? 0 : value > 0 ? 2 : 1; };
  return kCells[third(pos.y)][third(pos.x)];
}

}  // namespace ExtensionRectTrans
