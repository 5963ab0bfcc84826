#pragma once

#include "engine/core/Component.h"

// Puts the name of a hero or tower on the edge of the floor that it stands on. In a duel it gives no hero away.
class UnitDisplayName : public Component {
 public:
  void OnStart() override;
};
