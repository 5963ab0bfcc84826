#include "battle/camera/CameraControl.h"

#include <utility>

#include "app/helpers/IfPresent.h"
#include "app/panels/UIPanelControllerBase.h"
#include "battle/hud/T_MainGamePanel.h"
#include "battle/phases/GameState.h"
#include "engine/draw/Camera.h"
#include "engine/input/Input.h"
#include "engine/tween/Tween.h"

namespace {

// Seconds of a glide: from the town to the castle, and at least.
constexpr float kMaxDuration = 1.2f, kMinDuration = 0.5f;
// The share of the way to the pointer's goal that is left after a second is e to the minus this.
constexpr float kFollowRate = 14;
constexpr float kBattleLimitLeft = -0.05f;
constexpr float kWorldBossSize = 8.5f, kZoomSeconds = 0.5f;

bool IsPanelOpen() { return UIPanelControllerBase::Current && !UIPanelControllerBase::Current->IsZeroPanel(); }

}  // namespace

void CameraControl::OnCreate() {
  Instance = this;
  targetPosition = object().localPosition;
  cameraOriginSize = main->size;
  limitLeftKeep = limitLeft;
}

void CameraControl::OnUpdate() {
  if (canMove && canManualMove && !IsPanelOpen()) {
    FollowPointer();
  } else {
    _touchStart.reset();
  }
  if (!GameState::IsPlaying()) IfPresent(&T_MainGamePanel::SetPanelCameraSlide, !IsTownGroup(object().localPosition.x));
}

// At the castle a wide screen sees more to the left only, and so never the place where the enemies appear. The town is in its middle,
// and so is a boss's cave.
void CameraControl::OnLateUpdate() {
  const float towardsTown = InverseLerp(castlePosition.x, townPosition.x, object().localPosition.x);
  main->extraWidthToRight = std::max(towardsTown, InverseLerp(cameraOriginSize, kWorldBossSize, main->size)) / 2;
}

void CameraControl::FollowPointer() {
  float& x = object().localPosition.x;
  if (Input::PointerHeld()) {
    const float pointer = main->WorldPoint(Input::PointerPosition()).x;
    if (Input::PointerPressed() && !Input::IsPointerOverInterface()) _touchStart = pointer;
    if (_touchStart) targetPosition.x = x + *_touchStart - pointer;
  } else {
    _touchStart.reset();
  }
  targetPosition.x = std::clamp(targetPosition.x, limitLeft, LimitRightCamera());
  x = std::abs(x - targetPosition.x) < 1e-3f ? targetPosition.x : Lerp(targetPosition.x, x, std::exp(-kFollowRate * Time::RealDelta()));
}

bool CameraControl::MoveCameraToTarget(bool targetCastle, std::optional<Vec2> overridePos) {
  if (!canManualMove) return false;
  canManualMove = false;
  _touchStart.reset();
  const Vec2 target = overridePos.value_or(targetCastle ? castlePosition : townPosition);
  Tween::LocalMove(object(), target, GetDuration(target)).SetEase(Ease::InOutSine).InRealTime().OnComplete([this, target] {
    Arrive(target);
  });
  return true;
}

void CameraControl::Arrive(Vec2 target) {
  canManualMove = true;
  targetPosition = target;
  IfPresent(&T_MainGamePanel::CallbackMoveCamera);
  if (const std::optional<Vec2> goal = std::exchange(nextGoal_, std::nullopt)) MoveAsSoonAsFree(*goal);
}

void CameraControl::MoveAsSoonAsFree(Vec2 goal) {
  if (!MoveCameraToTarget(true, goal)) nextGoal_ = goal;
}

void CameraControl::MoveToCastle() { MoveAsSoonAsFree(castlePosition); }

void CameraControl::MoveToBattle() { MoveAsSoonAsFree(battlePosition); }

void CameraControl::MoveToTown() { MoveAsSoonAsFree(townPosition); }

float CameraControl::GetDuration(Vec2 target) const {
  return std::max(kMinDuration, Distance(target, object().localPosition) / Distance(townPosition, castlePosition) * kMaxDuration);
}

// Up and down only: sideways it would show the enemies who wait beside the view.
void CameraControl::Shake(float strength, float seconds) {
  constexpr float kRadiansPerSecond = 50;
  const auto swing = [=, this](float left) { main->offset.y = strength * left * std::sin(kRadiansPerSecond * seconds * left); };
  shake_.Stop();
  shake_ = Tween::Value(*this, 1, 0, seconds, swing).SetEase(Ease::Linear).InRealTime();
}

// The limit to go back to is that of the scene, however often it is changed in a row.
void CameraControl::ReduceLimitLeft(bool reduce) { limitLeft = reduce ? kBattleLimitLeft : limitLeftKeep; }

float CameraControl::LimitRightCamera() const { return limitRight + (GameState::IsPlaying() ? kBattleReach : 0); }

void CameraControl::WorldBossSetCameraSize(bool isSet) {
  Tween::StopAll(*main);
  Tween::To(*main, main->size, isSet ? kWorldBossSize : cameraOriginSize, kZoomSeconds);
}

void CameraControl::HandOver() {
  Tween::StopAll(object());
  Tween::StopAll(*main);
  SetEnabled(false);
  canManualMove = false;
  main->extraWidthToRight = 0.5f;
}

void CameraControl::SetDefaultPosition() {
  Tween::StopAll(object());
  SetEnabled(true);
  nextGoal_.reset();
  object().localPosition = castlePosition;
  main->size = cameraOriginSize;
  Arrive(castlePosition);
}
