#pragma once

#include <array>

#include "definitions/types/Enums.h"

// The player attacks from the left, and the rival's team defends on the right.
inline constexpr std::array kBothSides{UnitTag::Player, UnitTag::Enemy};

// What each of the two has one of.
template <class T>
struct BySide {
  T offender{};
  T defender{};

  T& operator[](UnitTag side) { return side == UnitTag::Player ? offender : defender; }
  const T& operator[](UnitTag side) const { return side == UnitTag::Player ? offender : defender; }
};
