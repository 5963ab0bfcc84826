#pragma once

#include "engine/core/Component.h"

// A place on the road, and the one in the air from which something falls there.
struct FieldDamagePosition {
  Vec2 groundPos, skyPos;
};

// The frame of the battlefield, for whatever strikes all of it or pushes units towards its edge.
class FieldDamage : public Component {
 public:
  static inline Ref<FieldDamage> Instance;

  Vec2 pos1XY;  // Upper left, at the castle.
  Vec2 pos2YX;  // Lower right.

  void OnCreate() override { Instance = this; }

  // Anywhere, or within that share of the field from the castle on.
  FieldDamagePosition GetRandomPositionInField(float share = 1) const;
};
