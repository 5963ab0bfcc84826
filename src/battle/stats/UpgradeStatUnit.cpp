#include "battle/stats/UpgradeStatUnit.h"

#include "battle/units/IClone.h"
#include "definitions/formulas/FormulaUnitStats.h"

void UpgradeStatUnit::SetLevel(float levelSet) {
  isSetLevel = true;
  myLevel = levelSet;
  if (clone) clone->OnUpgradeUnit();
}

void UpgradeStatUnit::SetPower(float power, UnitType unitType) {
  isSetLevel = false;
  myPower = power;
  myLevel = FormulaUnitStats::PowerToLevelRoughly(power, unitType);
  if (clone) clone->OnUpgradeUnit();
}

float UpgradeStatUnit::GetPowerUnit(UnitType unitType) {
  if (!isSetLevel) return myPower;
  if (scalePower <= 0) scalePower = 1;
  myPower = FormulaUnitStats::PowerUnitOnLevel(myLevel, unitType) * scalePower;
  return myPower;
}
