#pragma once

#include <algorithm>
#include <concepts>
#include <limits>
#include <utility>

constexpr float Clamp01(float value) { return std::clamp(value, 0.f, 1.f); }

// For numbers, vectors and colours. Exact at both ends; `t` is not clamped.
template <class T>
constexpr T Lerp(T from, T to, float t) {
  return from * (1 - t) + to * t;
}

// Where `value` lies between the two, from 0 to 1.
constexpr float InverseLerp(float from, float to, float value) { return from == to ? 0 : Clamp01((value - from) / (to - from)); }

constexpr float MoveTowards(float from, float to, float step) { return from < to ? std::min(from + step, to) : std::max(from - step, to); }

// A cast to a whole number that is defined for every value: not-a-number gives 0, too large or too small the nearest bound.
template <std::integral To, class From>
constexpr To Saturate(From value) {
  constexpr To low = std::numeric_limits<To>::min(), high = std::numeric_limits<To>::max();
  if constexpr (std::floating_point<From>) {
    if (value != value) return 0;  // NOLINT(misc-redundant-expression): true for a NaN
    return value <= static_cast<From>(low) ? low : value >= static_cast<From>(high) ? high : static_cast<To>(value);
  } else {
    return std::cmp_less(value, low) ? low : std::cmp_greater(value, high) ? high : static_cast<To>(value);
  }
}
