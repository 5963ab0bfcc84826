#pragma once

#include <vector>

#include "definitions/buildings/DataPlayerPermanentBuff.h"
#include "engine/figures/Figure.h"

// A banner is a permanent buff with a cloth to hang on the castle. Id, name, price and lock are those of the buff.
class DataBannerScriptable : public Asset, public IUnitLock, public IDataDisable, public ICostPurchase {
 public:
  DataPlayerPermanentBuff banner;
  std::vector<Sprite> sprites;  // the first stands for it in the windows
  Figure figure;                // what sways on the castle

  const std::string& uniqueID() const override { return banner.unitID; }
  const std::string& nameObject() const override { return banner.unitName; }
  const std::string& LockKey() const override { return banner.lockKey; }
  bool IsDisableData() const override { return banner.isDisableData; }
  UnitCost CostPurchase() const override { return banner.cost; }
  // 1 when the player owns it, else 0.
  int GetSortList() const;

  FIELDS(banner, sprites, figure);
};
