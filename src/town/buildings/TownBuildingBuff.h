#pragma once

#include "town/buildings/BuffBuilding.h"

// Stony, the Racecourse or the Century, whose levels get dearer one by one. With all its buffs at the cap, one may open an extra place on
// the castle for as long as it stands.
class TownBuildingBuff : public BuffBuilding {
 public:
  std::vector<BuffOffer> Offers() const override;

 protected:
  void OnUnEquip() override;
  void OnRemovedByPlayer() override;
  void CreateBuffModule() override;
  void OnLevelsChanged() override;

 private:
  const DataBuffBuilding& Data() const { return dynamic_cast<const DataBuffBuilding&>(*data); }
  Cost CostUpgrade(const Cost& base, int currentLv) const;

  bool lendsLeader_ = false, lendsTower_ = false;  // an extra place
};
