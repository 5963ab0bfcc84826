#pragma once

#include "engine/core/Component.h"

class Adverts;

// Connects the game to its advertising network, and reads what the server says about adverts.
class NAdManager : public Component {
 public:
  static inline Ref<NAdManager> Instance;

  Ref<Adverts> network;
  // How far apart unasked adverts would have to be, in seconds and in requests. The game shows none.
  int delayTimeSec = 300;
  int countForAds = 8;

  void OnCreate() override { Instance = this; }
  void OnStart() override;

  void SetAdsSetting();
};
