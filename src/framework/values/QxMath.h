#pragma once

#include <numbers>
#include <string>
#include <string_view>

#include "engine/math/Color.h"
#include "engine/math/Vec2.h"

class Object;

namespace QxMath {

inline constexpr float CIRCLE = 2 * std::numbers::pi_v<float>;
inline constexpr float RIGHT_ANGLE = CIRCLE / 4;
inline constexpr float ANGLE_45 = CIRCLE / 8;

// These change the value, and return it. Within `cutoffLimit` of its goal it snaps there.
float ConvergeToZero(float& value, float convergeFactor, float cutoffLimit);
float ConvergeToTarget(float& value, float targetValue, float convergeFactor, float cutoffLimit);
template <class Number>
Number Cap(Number& value, Number min, Number max) {
  return value = std::min(std::max(value, min), max);
}

inline float DifferenceFactor(float value, float anchor) { return (anchor - value) / anchor; }

// Into [0, CIRCLE).
float TreatAngle(float angle);
// Bearings in radians: 0 is up, and they run clockwise.
float DirectionFromVector(Vec2 vector);
inline float DirectionFromPosition(Vec2 origin, Vec2 target) { return DirectionFromVector(target - origin); }

float DistanceSquared2d(Vec2 p1, Vec2 p2);
float DistanceSquared2d(const Object& p1, const Object& p2);
float LocalDistance(const Object& p1, const Object& p2);
Vec2 GetClosestPointToSegment2D(Vec2 segmentStart, Vec2 segmentEnd, Vec2 targetPoint);

}  // namespace QxMath

namespace QxColor {

// "FF8000": six digits, without "#". Any other text is opaque black.
std::string ColorToHex(Color color);
Color HexToColor(std::string_view hex);

}  // namespace QxColor
