#pragma once

#include <optional>
#include <vector>

#include "definitions/buildings/DataPurchasable.h"
#include "definitions/units/DataSkeletonAnimation.h"

class DataAbility;

// The flag on the highest roof. Its abilities run as building skills.
class DataPlayerFlag : public DataPurchasable, public IUnitSkeletonAnimation {
 public:
  std::optional<DataSkeletonAnimation> dataSkeletonAnimation;
  std::vector<const DataAbility*> abilities;
  std::string flagSkinOverride;

  void OnLoaded() override;

  std::string SkinSkeleton() const override { return flagSkinOverride; }
  const DataSkeletonAnimation* GetDataSkeleton() const override { return dataSkeletonAnimation ? &*dataSkeletonAnimation : nullptr; }
  // 1 when the player owns it, else 0.
  int GetSortList() const;

  FIELDS_AFTER(DataPurchasable, dataSkeletonAnimation, abilities, flagSkinOverride);
};
