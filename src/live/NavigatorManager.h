#pragma once

#include "definitions/types/Enums.h"
#include "engine/core/Component.h"

// Decides whether a step of the tutorial is due.
class NavigatorCondition : public Component {
 public:
  void CallCheckNavigator(PhaseNavigator /*phase*/, float /*delay*/) {}
};

// The tutorial. It is not there yet, so no scene has one.
class NavigatorManager : public Component {
 public:
  static inline Ref<NavigatorManager> Instance;

  Ref<NavigatorCondition> conditionNav;
};
