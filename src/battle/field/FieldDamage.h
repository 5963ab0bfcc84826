#pragma once

#include "engine/core/Component.h"

// The frame of the battlefield, for whatever strikes all of it or pushes units towards its edge.
class FieldDamage : public Component {
 public:
  static inline Ref<FieldDamage> Instance;

  Vec2 pos1XY;  // Upper left, at the castle.
  Vec2 pos2YX;  // Lower right.

  void OnCreate() override { Instance = this; }
};
