#include "bosses/worldmap/CameraWorldMap.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/input/Input.h"
#include "engine/math/Numbers.h"

void CameraWorldMap::OnUpdate() {
  constexpr float kZoomPerNotch = 0.8f;
  if (snap_.IsRunning()) return;
  if (Input::Wheel() != 0) Zoom(CurrentZoom() - Input::Wheel() * kZoomPerNotch);
  CameraMove();
}

void CameraWorldMap::CameraMove() {
  const Vec2 pointer = main_->WorldPoint(Input::PointerPosition());
  if (Input::PointerPressed() && !Input::IsPointerOverInterface()) touchStart_ = pointer;
  if (!Input::PointerHeld()) touchStart_.reset();
  if (!touchStart_) return;
  Vec2& position = main_->object().localPosition;
  const Vec2 wanted = position + *touchStart_ - pointer;
  position = {std::clamp(wanted.x, limit.Min().x, limit.Max().x), std::clamp(wanted.y, limit.Min().y, limit.Max().y)};
}

float CameraWorldMap::CurrentZoom() const { return main_->size; }

void CameraWorldMap::Zoom(float zoom) {
  main_->size = std::clamp(zoom, zoomMin, zoomMax);
  Zoomed.Raise(main_->size);
}

void CameraWorldMap::CameraSnapPos(Vec2 point, float seconds, std::optional<float> zoomPercent, std::function<void()> action) {
  // A smaller change of zoom is not worth making.
  constexpr float kLeastZoom = 1;
  const Vec2 from = main_->object().localPosition, to = point + Vec2{1, 0};
  const float zoomFrom = CurrentZoom(), wanted = zoomPercent ? GetZoomByPercent(*zoomPercent) : DefaultZoom;
  const float zoomTo = std::abs(wanted - zoomFrom) > kLeastZoom ? wanted : zoomFrom;
  const auto glide = [=, this](float share) {
    main_->object().localPosition = Lerp(from, to, share);
    Zoom(Lerp(zoomFrom, zoomTo, share));
  };
  touchStart_.reset();
  snap_.Stop();
  snap_ = Tween::Value(*this, 0, 1, seconds, glide).SetEase(Ease::OutCubic).InRealTime();
  if (action) snap_.OnComplete(std::move(action));
}
