#include "devtools/rooms/BulletBaseOnline.h"

#include "battle/bullets/CalcBulletSystem.h"
#include "devtools/inspector/Inspector.h"
#include "devtools/rooms/UnitBaseOnline.h"
#include "engine/draw/Painter.h"
#include "engine/math/Numbers.h"

namespace {

constexpr float kLongestLife = 5;
constexpr float kSecondsOnGround = 1.5f;
constexpr Color kGizmoColor = Color::Hex(0xFFA38F, 0.7f);

}  // namespace

void BulletBaseOnline::OnCreate() { object().DestroyAfter(kLongestLife); }

void BulletBaseOnline::Draw(Painter& painter) {
  if (Inspector::IsOpen()) painter.DrawInto("effects/ring", Rect::Around({}, Vec2{2, 2} * bulletRadius), kGizmoColor);
}

void BulletBaseOnline::InitializeBullet() {
  if (owner && owner->networkViewOb->isMine && target) StartRoutine(BulletMoving(object().Position(), target->Position()));
}

Routine BulletBaseOnline::BulletMoving(Vec2 startPos, Vec2 targetPos) {
  while (true) {
    const Vec2 from = object().Position();
    const float x = MoveTowards(from.x, targetPos.x, bulletSpeed * Time::Delta());
    const Vec2 next = CalcBulletSystem::PointOnArc(startPos, targetPos, bulletArcHeight, x);
    object().SetRotation((next - from).Angle());
    object().SetPosition(next);
    if (x == targetPos.x) break;
    co_await NextFrame();
  }
  isGround = true;
  if (owner) UnitDetect();
  co_await Seconds(kSecondsOnGround);
  object().Destroy();
}

void SingleBulletOnline::UnitDetect() {
  if (!target || Distance(object().Position(), target->Position()) >= bulletRadius) return;
  if (const auto* unit = target->Get<UnitBaseOnline>()) {
    unit->SendDamage(owner->damageData);
  } else if (!target->Get<CastleUnitOnline>()) {
    Log::Info("bullet can't get UnitBaseOnline/CastleUnitOnline");
  }
}

void AOEBulletOnline::UnitDetect() {
  for (const UnitBaseOnline* unit : UnitBaseOnline::Within(object().Position(), bulletRadius))
    if (unit->unitTag != owner->damageData.owner_tag) unit->SendDamage(owner->damageData);
}
