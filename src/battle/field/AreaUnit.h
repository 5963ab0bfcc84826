#pragma once

#include "engine/core/Component.h"

// The two bands of the battlefield: the road on which units walk and the air in which they fly.
class AreaUnit : public Component {
 public:
  static inline Ref<AreaUnit> Instance;

  float MinGround_Y = 0;
  float MaxGround_Y = 0;
  float MinAir_Y = 0;
  float MaxAir_Y = 0;

  void OnCreate() override {
    if (!Instance) Instance = this;
  }
};
