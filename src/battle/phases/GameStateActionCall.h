#pragma once

#include "engine/core/Component.h"

// The base of components that react to the phases of a battle or to changes of a unit's stats. GameState does not call these hooks by
// itself: a component adds the ones it wants to GameState's events, and the rest are called by whoever causes the change.
class GameStateActionCall : public Component {
 public:
  virtual void OnPreparePhase() {}
  virtual void OnPlayingPhase() {}
  virtual void OnEndPhase() {}

  virtual void OnUpgradeUnit() {}
  virtual void OnSkillBuffChange() {}
};
