#pragma once

#include "definitions/types/Enums.h"
#include "engine/core/Component.h"

class IClone;

// A unit's level and its power, the one number from which its damage and health follow. Usually the level decides the power; enemies are
// given their power and show the level that comes near it. Either change makes the unit rebuild its stats.
class UpgradeStatUnit : public Component {
 public:
  Ref<IClone> clone;
  float myLevel = 1;
  float myPower = 100;
  // On the power that follows from the level. 0 or less counts as 1.
  float scalePower = 1;
  bool isSetLevel = false;

  float GetLevelUnit() const { return myLevel; }
  void SetLevel(float levelSet);
  void SetPower(float power, UnitType unitType);
  float GetPowerUnit(UnitType unitType);
};
