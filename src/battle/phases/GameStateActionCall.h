#pragma once

#include "app/scenes/ScriptInitComponent.h"

// The base of components that react to the phases of a battle or to changes of a unit's stats. GameState does not call these hooks by
// itself: a component adds the ones it wants to GameState's events, and the rest are called by whoever causes the change.
class GameStateActionCall : public ScriptInitComponent {
 public:
  virtual void OnNonePhase() {}
  virtual void OnPreparePhase() {}
  virtual void OnPlayingPhase() {}
  virtual void OnLosePhase() {}
  virtual void OnVictoryPhase() {}
  virtual void OnEndPhase() {}

  virtual void OnUpgradeUnit() {}
  virtual void OnPermanentBuffChange() {}
  virtual void OnSkillBuffChange() {}
  virtual void OnEquipItem() {}
  virtual void OnTreasureChange() {}
  virtual void OnProcChange() {}
  virtual void OnSkillPassive() {}
};
