#pragma once

#include "engine/core/Component.h"
#include "engine/math/Rect.h"

class Image;

// The hand of the tutorial. It comes from the middle of the screen, where there is always room for it.
class HandNaviControl : public Component {
 public:
  Ref<Image> handImage;

  // Call in every frame. A hand that clicks reaches into the hole and taps; any other floats before its edge.
  void PointAt(const Rect& hole, Vec2 screen, bool isClicking);
  void Hide() { object().SetActive(false); }
};

HandNaviControl& AddHand(Object& parent);
