#pragma once

#include <vector>

#include "definitions/buildings/DataPlayerPermanentBuff.h"

// Buffs that share one name and one level.
class BuffOnBuildingBase : public Asset, public IUnitLock, public IDataDisable {
 public:
  bool isDisable = false;
  std::string idBuffs;
  std::string nameBuffs;
  std::string detailOverride;
  std::vector<DataBuildingPermanentBuff> buffs;
  std::string lockKey;

  const std::string& uniqueID() const override { return idBuffs; }
  const std::string& nameObject() const override { return nameBuffs; }
  const std::string& LockKey() const override { return lockKey; }
  bool IsDisableData() const override { return isDisable; }

  FIELDS(isDisable, idBuffs, nameBuffs, detailOverride, buffs, lockKey);
};

// One card of the Global Power building.
class GlobalPowerBuff : public BuffOnBuildingBase {};
