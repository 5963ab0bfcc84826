#include "bosses/waveskills/objects/PoisonDartArrow.h"

#include <cmath>

#include "battle/bullets/GuardFlight.h"
#include "battle/damage/UnitUtility.h"
#include "definitions/abilities/DataBullet.h"
#include "engine/core/Time.h"

namespace {

constexpr float kSplashSeconds = 0.2f;

}  // namespace

void PoisonDartArrow::Init(Vec2 startPos, Vec2 endPos, const DamageData& damageData, float radius, int amountTargets) {
  object().SetPosition(startPos);
  Appear();
  StartRoutine(Fly(startPos, endPos, damageData, radius, amountTargets));
}

Routine PoisonDartArrow::Fly(Vec2 start, Vec2 end, DamageData hit, float radius, int amountTargets) {
  const DataBullet& bullet = look_;
  const float seconds = std::abs(end.x - start.x) / bullet.bulletSpeed;
  for (float flown = Time::Delta(); flown < seconds; flown += Time::Delta()) {
    const Vec2 next = PointOnArc(start, end, bullet.bulletArcHeight, flown / seconds);
    if (Time::Delta() > 0) object().SetRotation((next - object().Position()).Angle());
    object().SetPosition(next);
    co_await NextFrame();
  }
  object().SetPosition(end);
  object().SetRotation(0);
  GuardFlight("[#Bul01.2]", [&] { UnitUtility::TakeDamageAround(hit, object(), radius, amountTargets); });
  Strike();
  co_await Seconds(kSplashSeconds);
  ReturnToPool();
}
