#pragma once

#include "app/panels/UIPanelControllerBase.h"

class PVPUIPanelBattleResult;
class Text;

// The arena's stack of panels, and the switch between what shows before and after the fight and what shows during it.
class PVPUIController : public UIPanelControllerBase {
 public:
  static inline Ref<PVPUIController> instance;

  Ref<Object> uiHideOnPlaying, uiHideOnPrepare;
  // Over the field, before and after the fight.
  Ref<Text> headline;
  Ref<PVPUIPanelBattleResult> panelBattleResult;

  void OnCreate() override;
  void OnPlayingPhase() { ShowBattle(true); }
  void OnEndPhase() { ShowBattle(false); }
  // While the winners cheer.
  void ShowOutcome(bool isLose);

  // Giving up is losing.
  void PreExitBattle();
  // Also reports the result.
  void OpenPanelResultPVP(bool isLose);

 private:
  void ShowBattle(bool isShown);
};
