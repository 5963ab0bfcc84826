#pragma once

// One contribution to a stat: an amount that is added, and a factor as a fraction (0.25 is +25 %).
struct Stats2Chanel {
  float flat = 0;
  float mult = 0;

  constexpr Stats2Chanel() = default;
  constexpr Stats2Chanel(float flat, float mult) : flat(flat), mult(mult) {}

  // From a pair whose factor is written in percent, as that of a ContainerValueOperate is.
  static constexpr Stats2Chanel FromPercent(const Stats2Chanel& source) { return {source.flat, source.mult / 100}; }

  constexpr Stats2Chanel& operator+=(const Stats2Chanel& other) { return *this = *this + other; }
  friend constexpr Stats2Chanel operator+(const Stats2Chanel& a, const Stats2Chanel& b) { return {a.flat + b.flat, a.mult + b.mult}; }
  bool operator==(const Stats2Chanel&) const = default;
};
