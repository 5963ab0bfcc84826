#pragma once

#include "engine/core/Component.h"

// The weapon and accessory that a hero or leader wears. There are no items yet.
class EquipmentController : public Component {
 public:
  void Init() {}
};
