#pragma once

#include "engine/core/Component.h"
#include "engine/data/Assets.h"

// What a developer leaves out to find where a frame's time goes.
struct PerformanceShortcuts {
  bool isCloseBG_1 = false;
  bool isCloseRiver_2 = false;
  bool isCloseAnimation_3 = false;
  bool isCloseProjectileBullet_5 = false;
  bool isCloseDamageNumber_6 = false;
  bool isCloseUnitPoolCheck_7 = false;
  bool isCantFindTarget_8 = false;
  bool isCloseCooldownBar_9 = false;
  bool isCloseCastleSprite = false;
};

// The shortcuts that a build starts with.
struct OptimizeInstanceSOJ {
  bool isDisable = true;
  bool isCloseBG = false;
  bool isCloseRiver = false;
  bool isCloseAnimation = false;
  bool isCloseProjectileBullet = false;
  bool isCloseDamageNumber = false;
  bool isCloseUnitPoolCheck = false;
  bool isCantFindTarget = false;
  bool isCloseCooldownBar = false;
  FIELDS(isDisable, isCloseBG, isCloseRiver, isCloseAnimation, isCloseProjectileBullet, isCloseDamageNumber, isCloseUnitPoolCheck,
         isCantFindTarget, isCloseCooldownBar);
};

// Holds the shortcuts of the main scene. They live in memory only, and all are off in a normal game.
class OptionTestPerformance : public Component, public PerformanceShortcuts {
 public:
  using Shortcut = bool PerformanceShortcuts::*;

  static inline Ref<OptionTestPerformance> Instance;

  Ref<Object> castleSprite;
  Ref<Object> background;
  Ref<Object> river;

  // False without the component: OptionTestPerformance::IsOn(&OptionTestPerformance::isCloseAnimation_3).
  static bool IsOn(Shortcut shortcut) { return Instance && Instance.Get()->*shortcut; }
  // Also hides or shows the scenery that the shortcut is about.
  void Set(Shortcut shortcut, bool value);

  // The particle manager's switch.
  void SetCloseVFX_4(bool value);

  void OnCreate() override;
};
