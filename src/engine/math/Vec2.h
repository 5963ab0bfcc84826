#pragma once

#include <cmath>
#include <numbers>

inline constexpr float kRadiansPerDegree = std::numbers::pi_v<float> / 180;

struct Vec2 {
  float x = 0;
  float y = 0;

  constexpr bool operator==(const Vec2&) const = default;
  constexpr Vec2 operator-() const { return {-x, -y}; }
  constexpr Vec2 operator+(Vec2 v) const { return {x + v.x, y + v.y}; }
  constexpr Vec2 operator-(Vec2 v) const { return {x - v.x, y - v.y}; }
  constexpr Vec2 operator*(Vec2 v) const { return {x * v.x, y * v.y}; }
  constexpr Vec2 operator/(Vec2 v) const { return {x / v.x, y / v.y}; }
  constexpr Vec2 operator*(float k) const { return {x * k, y * k}; }
  constexpr Vec2 operator/(float k) const { return {x / k, y / k}; }
  constexpr Vec2& operator+=(Vec2 v) { return *this = *this + v; }
  constexpr Vec2& operator-=(Vec2 v) { return *this = *this - v; }
  constexpr Vec2& operator*=(float k) { return *this = *this * k; }
  friend constexpr Vec2 operator*(float k, Vec2 v) { return v * k; }

  constexpr float SquaredLength() const { return x * x + y * y; }
  float Length() const { return std::sqrt(SquaredLength()); }

  // The zero vector stays zero.
  Vec2 Normalized() const {
    const float length = Length();
    return length > 1e-5f ? *this / length : Vec2{};
  }

  // Degrees from the x axis towards the y axis.
  float Angle() const { return std::atan2(y, x) / kRadiansPerDegree; }
  Vec2 Rotated(float degrees) const {
    const float sin = std::sin(degrees * kRadiansPerDegree), cos = std::cos(degrees * kRadiansPerDegree);
    return {x * cos - y * sin, x * sin + y * cos};
  }
};

inline float Distance(Vec2 a, Vec2 b) { return (b - a).Length(); }

// Arrives exactly and never overshoots.
inline Vec2 MoveTowards(Vec2 from, Vec2 to, float step) {
  const float distance = Distance(from, to);
  return distance <= step || distance == 0 ? to : from + (to - from) * (step / distance);
}
