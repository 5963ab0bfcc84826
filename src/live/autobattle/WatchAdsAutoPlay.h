#pragma once

#include "app/panels/UIPanelBase.h"

class ButtonDynamic;
class Text;

// Gives auto-battle time for an advert: from a certain wave on, and with a rest between two adverts.
class WatchAdsAutoPlay : public UIPanelBase {
 public:
  static constexpr int kMinutesPerAdvert = 30;
  static constexpr int kRestMinutes = 10;

  Ref<ButtonDynamic> watchAdsBtn;
  // Beside the button that leads here, and in the window.
  Ref<Text> timeLeft, timeLeftOnPanel;
  Ref<Object> lockPanel;
  Ref<Text> textLock;

  void AddTimeAutoplay(int minutes);

  void OpenPanel() override;
  // Once a second is enough for a countdown.
  void OnStart() override { StartRoutine(KeepShowing()); }

 private:
  static int WaveUnlock();
  static void NextTimeAds();
  void Show();
  Routine KeepShowing();
};

WatchAdsAutoPlay& AddWatchAdsPanel(Object& canvas);
