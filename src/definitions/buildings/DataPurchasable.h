#pragma once

#include "definitions/icons/IconChoice.h"
#include "definitions/types/Cost.h"
#include "definitions/types/Identity.h"
#include "engine/data/Assets.h"

// What is bought once and then stands in the castle or the town without fighting.
class DataPurchasable : public Asset, public IUnitLock, public IDataDisable, public ICostPurchase, public IconChoice {
 public:
  bool isDisableData = false;
  std::string unitID;
  std::string unitName;
  std::string detail;
  UnitCost cost;
  std::string lockKey;

  const std::string& uniqueID() const override { return unitID; }
  const std::string& nameObject() const override { return unitName; }
  const std::string& LockKey() const override { return lockKey; }
  bool IsDisableData() const override { return isDisableData; }
  UnitCost CostPurchase() const override { return cost; }
  Sprite GetIconAbility() const { return IconFor(unitID); }

  FIELDS_AFTER(IconChoice, isDisableData, unitID, unitName, detail, cost, lockKey);
};
