#pragma once

#include "engine/core/Component.h"

// Makes way for the world map, and brings the castle back.
class BattleModeSetting : public Component {
 public:
  static inline Ref<BattleModeSetting> Instance;

  Ref<Object> canvasMain;
  bool isWorldMapOpen = false;
  // Of all who stand on the castle, as it was when the map opened.
  int playerPower = 0;

  void OnCreate() override { Instance = this; }

  void SetActiveCanvas(bool isActive);
  void OnClickToHome();

  static int SumPlayerPower();
};
