#pragma once

#include <vector>

#include "engine/core/Component.h"

// What moves in the scenery by itself. With effects switched off no leaves fly and fires are pictures, but clouds drift on.
class EnvironmentVFXControl : public Component {
 public:
  static inline Ref<EnvironmentVFXControl> Instance;

  // In each of the landscapes.
  std::vector<Ref<Object>> cloud;
  Ref<Object> leaves;
  std::vector<Ref<Object>> fireVFX, fireSprite;

  void OnCreate() override { Instance = this; }
  void OnStart() override;

  void CloudActive(bool active) const;
  void LeavesActive(bool active) const;
  void FireActive(bool active) const;
};
