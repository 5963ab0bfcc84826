#pragma once

#include <vector>

#include "collections/rows/UIUnitSlot.h"
#include "definitions/types/ContainerValueOperate.h"

// A tower's place. The skills of other towers can lay bonuses on it, which count for whatever tower stands there.
class UITowerSlot : public UIUnitSlot {
 public:
  // The sum of the bonuses for one stat.
  ContainerValueOperate GetBonusSlotStats(ModifyStatsType type) const;
  void AddBonusSlot(const ContainerValueOperate& bonus);
  // Takes away one bonus that equals this one.
  void RemoveBonusSlot(const ContainerValueOperate& bonus);

 protected:
  CloneBase& CreateClone(const DataUnitTier& unit) override;
  void Unregister(CloneBase& clone) override;

 private:
  std::vector<ContainerValueOperate> bonusSlots_;
};
