#pragma once

#include <string>

#include "engine/core/Component.h"

class CastleUnit;
class Image;
class Text;

// A shield before the castle's health. It takes blows first and grows back while the player can pay for that in mana. All parts of the
// bar are optional.
class UICastleBarrier : public Component {
 public:
  bool isActiveBarrier = false;
  float maxValue = 1;
  float currentValue = 0;
  float barrierRegen = 0;

  Ref<Object> myBar;
  Ref<Image> fillBar;
  Ref<Text> valueText;

  void OnUpdate() override;

  void ActivateBarrier(CastleUnit& castleUnit);
  void DeactivateBarrier();
  // Returns what gets through.
  int DamagedBarrier(int damagevalue);
  // Between battles the text shows the castle's health beside the barrier's.
  void UpdateBar();

 private:
  bool ManaCostBarrier() const;

  Ref<CastleUnit> castleUnit_;
};
