#pragma once

#include <string>
#include <vector>

#include "definitions/types/Effect.h"
#include "engine/core/Component.h"

class SkeletonAnimation;

// What the effects of all world bosses share: points that ride on the figure's bones, for effects to follow.
class BossEffects : public Component {
 public:
  void OnUpdate() override;

 protected:
  // `offset` is in units of the drawing, y up, as the figure looks right. The point lives as long as the boss.
  Ref<Object> AddPoint(std::string bone, Vec2 offset = {});

  // Null when effects are not shown. An effect at a point has its own size, however large the figure is.
  static Ref<Object> Show(const Effect& effect, Object& point);
  // What is in the air burns out.
  static void Hide(Ref<Object>& effect);
  // Shows or hides one that comes and goes.
  static void Switch(Ref<Object>& shown, bool isOn, const Effect& effect, Object& point);

 private:
  struct BonePoint {
    std::string bone;
    Vec2 offset;
    Ref<Object> point;
  };

  std::vector<BonePoint> points_;
  Ref<SkeletonAnimation> figure_;
};
