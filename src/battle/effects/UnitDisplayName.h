#pragma once

#include "engine/core/Component.h"

class NameLabel;

// The name of a hero or tower, on the edge of the floor that it stands on. In a battle the cooldown bars hang there and the name makes
// way for them; in a duel it stays, and gives no hero away.
class UnitDisplayName : public Component {
 public:
  void OnStart() override;

 private:
  Ref<NameLabel> label_;
};
