#pragma once

#include "app/panels/UIPanelBase.h"

// Switches with which a tester bends the rules, and the window that holds them. They exist in internal-test builds only and last as
// long as the scene.
class Tester : public UIPanelBase {
 public:
  struct FreeCurrency {
    bool isFreeCoin = false;
    bool isFreeMana = false;
    bool isFreeCrystal = false;
    bool isFreeEXP = false;
    bool isFreeSkillPoint = false;
    bool isFreeMinerTicket = false;
  };

  static inline Ref<Tester> Instance;

  bool isCastleImmune = false;
  // Damage to the castle is multiplied by `damageMultiply`.
  bool isExtraDamage = false;
  int damageMultiply = 1;
  bool isEnemyImmune = false;
  bool isPromoteDontUseLevel = false;
  bool isUnlockBuilding = false;
  bool isUnlockAllUnit = false;
  FreeCurrency freeCurrency;

  void OnCreate() override { Instance = this; }
};
