#pragma once

#include <functional>
#include <optional>

#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "engine/draw/Camera.h"
#include "engine/math/Rect.h"
#include "engine/tween/Tween.h"

// Steers the main camera while the map is open: the player drags and zooms, and a tap makes it glide to a place. All in real time.
class CameraWorldMap : public Component {
 public:
  static inline Ref<CameraWorldMap> Instance;

  // Half the height of the view, in units.
  static constexpr float DefaultZoom = 6.25f, zoomMin = 4, zoomMax = 14;
  // From here outwards the map shows zones in place of single lands.
  static constexpr float overZoomCap = 10;

  // Where the middle of the view may be.
  Rect limit;
  Event<float> Zoomed;

  explicit CameraWorldMap(Camera& camera) : main_(&camera) {}

  void OnCreate() override { Instance = this; }
  void OnUpdate() override;

  static float GetZoomByPercent(float percent) { return zoomMin + (zoomMax - zoomMin) * percent / 100; }
  float CurrentZoom() const;
  void Zoom(float zoom);
  // Puts the point a little left of the middle, to leave room for details. Without a percent it zooms as for the castle.
  void CameraSnapPos(Vec2 point, float seconds, std::optional<float> zoomPercent, std::function<void()> action = {});

 private:
  void CameraMove();

  Ref<Camera> main_;
  // The point of the map that the pointer holds.
  std::optional<Vec2> touchStart_;
  Tween snap_;
};
