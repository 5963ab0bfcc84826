#pragma once

#include "engine/core/Component.h"

// Makes the player's side ready for a battle, in a fixed order: abilities that change other units rely on it.
class StartBattleController : public Component {
 public:
  static inline Ref<StartBattleController> Instance;

  void OnCreate() override { Instance = this; }

  void BattleStartOnClick();
  // For the end phase, where it undoes what the battle did to them. The flag is only set up for a battle.
  void InitUnits();
};
