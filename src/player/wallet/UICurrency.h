#pragma once

#include "definitions/types/Enums.h"
#include "engine/core/Component.h"

class Text;
class UINotificationPoint;

// The top bar: it shows the wallet and follows it by itself. Whoever lays it out sets the labels it has; any may be missing.
class UICurrency : public Component {
 public:
  Ref<Text> CoinText;
  Ref<Text> CrystalText;                                               // with the cap: "12/100"
  Ref<Text> LevelText;                                                 // just the number
  Ref<Text> AddCoinText, AddLevelText;                                 // the last gain of coins and of experience
  Ref<UINotificationPoint> noticeSP_GlobalPower, noticeSP_Homecoming;  // unspent skill points

  void OnEnable() override { Refresh(); }
  void OnStart() override;
  // With every buff of the Global Power at its cap, skill points are no news there.
  void SetGlobalPowerFull(bool isFull);

 private:
  void Refresh();
  void ShowGain(CostType type, std::int64_t amount);

  bool isGlobalPowerFull_ = false;
};
