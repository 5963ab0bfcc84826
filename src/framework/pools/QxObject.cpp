/*
 * Gives framework objects coordinates, rotation in radians and timers they can drop together. The
 * coordinates are copied from the object at first use and reach it again through Project, or at
 * once with AutoProjection. Timers run in QxTime; the list here only remembers which delegates to
 * remove.
 */
#include "framework/pools/QxObject.h"

#include <numbers>

#include "framework/pools/QxPool.h"
#include "framework/time/QxTime.h"

namespace {
// Negative, because the two angles turn opposite ways: pi / 2 radians becomes -90.
constexpr float kRad2Eul = -180 / std::numbers::pi_v<float>;
}

void QxObject::SetX(float x) {
  Mirrored().x = x;
  if (AutoProjection) object().localPosition.x = x;
}

void QxObject::SetY(float y) {
  Mirrored().y = y;
  if (AutoProjection) object().localPosition.y = y;
}

float QxObject::RotationByRadians() const { return object().localRotation / kRad2Eul; }

void QxObject::SetRotationByRadians(float radians) { object().localRotation = radians * kRad2Eul; }

void QxObject::InitializeDelegates() {
  if (auto* pooled = object().Get<QxPoolObject>()) pooled->AddDelegates(QX_METHOD(OnActivate), QX_METHOD(OnDeactivate));
}

void QxObject::Deactivate() {
  // The pool's component calls OnDeactivate through its delegate, so this path must not call it as
  // well.
  if (auto* pooled = object().Get<QxPoolObject>()) return pooled->Deactivate();
  OnDeactivate();
  object().SetActive(false);
}

float QxObject::DeltaTime() const { return QxTime::GetTimeSpaceOf(timeSpaceType).DeltaTime; }

void QxObject::AddTimer(const Qx::VoidDelegate& timeDelegate, float gapInSeconds, int repeatCount) {
  Remember(timeDelegate);
  QxTime::Add(timeSpaceType, timeDelegate, object(), gapInSeconds, repeatCount);
}

void QxObject::AddFlash(const Qx::VoidDelegate& flashOn, Qx::VoidDelegate flashOff, float gap, int timesToFlash,
                        Qx::VoidDelegate onComplete) {
  Remember(flashOn);
  QxTime::Flash(timeSpaceType, flashOn, std::move(flashOff), object(), gap, timesToFlash, std::move(onComplete));
}

void QxObject::Remember(const Qx::VoidDelegate& timeDelegate) {
  // A delegate is kept once, however often it is added.
  if (std::ranges::find(delegateList_, timeDelegate) == delegateList_.end()) delegateList_.push_back(timeDelegate);
}

void QxObject::RemoveTimerOrFlash(const Qx::VoidDelegate& timeDelegate) {
  QxTime::Remove(timeDelegate);
  std::erase(delegateList_, timeDelegate);
}

void QxObject::RemoveAllTimers() {
  // The list is emptied before the first timer is removed.
  for (const Qx::VoidDelegate& timer : std::exchange(delegateList_, {})) QxTime::Remove(timer);
}
