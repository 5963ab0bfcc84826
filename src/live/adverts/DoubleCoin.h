#pragma once

#include "engine/core/Component.h"

class Text;

// The card that offers the coins. It is no window: the player may simply play on.
class UIDoubleCoin : public Component {
 public:
  Ref<Text> coinText;
  Ref<Object> myPanel;

  void OpenPanel() { myPanel->SetActive(true); }
  void ClosePanel() { myPanel->SetActive(false); }
  void SetCoin(int amount);
  void WatchAds();
};

// Now and then after a won wave, offers what it has paid once more for an advert. The offer stands until the next battle.
class DoubleCoin : public Component {
 public:
  static inline Ref<DoubleCoin> Instance;

  // Between a paid bonus and the next offer.
  int timeRepeatSec = 600;
  float multWaveCoin = 1;
  Ref<UIDoubleCoin> uiDoubleCoin;

  void OnCreate() override { Instance = this; }
  void OnStart() override;

  // In the victory phase.
  void PopupDoubleCoin();
  bool IsPopup() const;
  int GetCoinLastWave() const;
  void GetCoin();

 private:
  int coinWave_ = 0;
};

void AddDoubleCoin(Object& services, Object& prepareHud);
