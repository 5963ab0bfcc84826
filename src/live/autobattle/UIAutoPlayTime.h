#pragma once

#include "live/autobattle/PausingPanel.h"

class AutoBattleTimeSystem;
class ButtonDynamic;
class Image;
class Text;
class Toggle;

// The window of auto battle, and the two buttons of the HUD that open it. Between two chained battles it shows the gauge.
class UIAutoPlayTime : public PausingPanel {
 public:
  Ref<AutoBattleTimeSystem> bank;
  Ref<ButtonDynamic> useBtn, addBtn, closeBtn, openPanelOnPrepare, openPanelOnPlaying;
  // While it is on, and while it is off.
  Ref<Object> useGroup, closeGroup;
  Ref<Object> toggleGroup;
  Ref<Toggle> toggleReplay, toggleVictory;
  Ref<Image> fill;
  Ref<Text> autoPlayMode, tryAgainRemind;
  // In the window, and on the battle's button.
  Ref<Text> timeLeft1, timeLeft;

  // The player's two choices. A world boss is fought once, whatever they say.
  bool Replays() const;
  bool KeepsGoing() const;

  // Opens it, on top of whatever has paid the time.
  void RefreshPanel();
  void UpdateStatusBTNs();
  void ShowGauge(float share);
  void OpenAutoplayRemind(int round);

  void ClosePanel() override;
  // Leaving the gauge stops auto battle: the next battle would close whatever the player has opened meanwhile.
  void StepBack() override;
  void OnStart() override;
  void OnUpdate() override;

 private:
  int shownSeconds_ = 0;
};

UIAutoPlayTime& AddAutoPlayPanel(Object& canvas);
