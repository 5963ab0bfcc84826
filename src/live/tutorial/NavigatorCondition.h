#pragma once

#include "engine/core/Component.h"
#include "live/tutorial/NavigatorStep.h"

class NavQueManager;

// Decides whether a step of the tutorial is due. Which ones are done is remembered by the player's document alone.
class NavigatorCondition : public Component {
 public:
  static inline Ref<NavigatorCondition> Instance;

  std::vector<NavigatorStep> steps;
  Ref<NavQueManager> queue;

  void OnCreate() override { Instance = this; }
  void OnStart() override;

  // The game has come to this point. A step that is due is shown after `delay` seconds, or as soon after as it can be.
  void CallCheckNavigator(PhaseNavigator phase, float delay);

  static bool IsCompletedNav(PhaseNavigator phase);
  // For a step that was heard or skipped.
  static void CompleteTipsPhase(PhaseNavigator phase);
  static void ResetSave();

 private:
  Routine CheckWhenLoaded(PhaseNavigator phase, float delay);
};
