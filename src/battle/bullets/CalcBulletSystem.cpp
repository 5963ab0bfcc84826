#include "battle/bullets/CalcBulletSystem.h"

#include "engine/math/Numbers.h"

namespace CalcBulletSystem {

float GetDynamicBulletSpeed(Vec2 from, Vec2 to, float rawSpeed) {
  constexpr float kFullSpeedFrom = 5, kSlowest = 0.5f;
  const float speed = std::min(Distance(from, to) / kFullSpeedFrom, 1.f) * rawSpeed;
  return speed > 0 ? speed : kSlowest;
}

Vec2 StartOffset(DirectionAndPosition direction) {
  switch (direction) {
    case DirectionAndPosition::OverHead:
      return {0, 10};
    case DirectionAndPosition::OnHero:
      return {0, 0.5f};
    case DirectionAndPosition::OnDragonMouth:
      return {0.2f, 1};
    default:
      return {};
  }
}

Vec2 PointOnArc(Vec2 start, Vec2 landing, float height, float x) {
  const float share = start.x == landing.x ? 1 : InverseLerp(start.x, landing.x, x);
  return {x, Lerp(start.y, landing.y, share) + height * 4 * share * (1 - share)};
}

}  // namespace CalcBulletSystem
