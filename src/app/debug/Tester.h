#pragma once

#include "engine/core/Component.h"
#include "engine/data/Fields.h"

// Switches with which a tester bends the rules. They exist in internal-test builds only and last as long as the scene.
class Tester : public Component {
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
  bool isSkillsHaste = false;
  // It has a card, but no rule asks for it.
  bool isSpecialSlotHero = false;
  // For the spawn test of the tool "arena".
  bool isTestFPS = false;
  FreeCurrency freeCurrency;

  void OnCreate() override { Instance = this; }

  // What a simulated fight may want.
  FIELDS(isCastleImmune, isExtraDamage, damageMultiply, isTestFPS, freeCurrency.isFreeMana);
};
