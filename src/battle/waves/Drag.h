#pragma once

#include "engine/core/Component.h"

// A handle by which a tester moves the unit that it is on. The view stays put meanwhile.
class Drag : public Component {
 public:
  void Grab();

  void OnUpdate() override;
  void OnDisable() override;

 private:
  void Release();

  bool isHeld_ = false;
  // From the pointer to the unit.
  Vec2 offset;
};

// For this life of the unit.
void AddDrag(Object& unit);
