#pragma once

#include <optional>

#include "engine/core/Component.h"
#include "live/tutorial/NavigatorStep.h"

class Button;
class NavigatorBlackPlateHole;
class NavigatorCondition;
class UINavigatorPanel;

// The tutorial: walks the player through the lines of a step while the game stands still. It never traps anybody: where a line asks for a
// button that cannot be reached, the speech offers "Next" instead.
class NavigatorManager : public Component {
 public:
  static inline Ref<NavigatorManager> Instance;
  // Setting it also ends the step on the screen, which then counts as not heard. The launcher clears it; scripts that are about something
  // else set it again.
  static inline bool isDisableNav = true;

  Ref<NavigatorCondition> conditionNav;
  Ref<UINavigatorPanel> uiNavigatorPanel;
  Ref<NavigatorBlackPlateHole> blackPlateHole;

  static bool IsShowing() { return Instance && Instance->step_; }
  // A step is on the screen, or about to be.
  static bool IsBusy();

  void OpenNavPanel(const NavigatorStep& step);
  void NextQuot();
  void SkipNav();
  // The back key skips, where that is allowed.
  void StepBack();

  void OnCreate() override { Instance = this; }
  void OnStart() override;

 private:
  const NavigatorLine& Line() const { return step_->lines[indexAction_]; }
  Object* Target() const { return Line().target ? Line().target() : nullptr; }
  void OpenLine();
  void CloseLine();
  void Complete();
  void CloseNav();
  void OnShadeTapped(bool isInHole);
  void ShowButtons();
  // The server may insist that a step is heard to its last line.
  bool CanLeave() const;
  Routine FollowTheGame();

  std::optional<NavigatorStep> step_;
  size_t indexAction_ = 0;
  // The game's own button that the line has the player press.
  Ref<Button> pressed_;
  RoutineHandle following_;
};
