#pragma once

#include "engine/core/Component.h"

class DataWorldBoss;
class Image;
class Text;

// The great bar that stands in the wave bar's place as long as a world boss lives.
class UIHpGageWorldBoss : public Component {
 public:
  Ref<Text> bossNameText, hpText;
  Ref<Image> fillGage, fillGageSub, headIcon;

  void Init(const DataWorldBoss& boss, int maxHp);
  void UpdateHpGage(int currentHp, int maxHp);

  // With two decimals at most.
  static float PercentHp(int currentHp, int maxHp);
};

UIHpGageWorldBoss& AddWorldBossGauge(Object& battleHud);
