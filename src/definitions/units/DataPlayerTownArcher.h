#pragma once

#include <optional>

#include "definitions/types/Cost.h"
#include "definitions/units/DataSkeletonAnimation.h"
#include "definitions/units/DataUnit.h"

// A skin that the archer shop sells.
struct SkinTownArcher {
  std::string skinName;          // the shop's id and caption
  std::string skinSkeletonCall;  // as the figure knows it
  bool isCost = false;           // the shop shows no price
  Cost cost;

  FIELDS(skinName, skinSkeletonCall, isCost, cost);
};

// The archers on the wall. They all share one definition and one level.
class DataPlayerTownArcher : public DataUnit, public IUnitSkeletonAnimation {
 public:
  std::optional<DataSkeletonAnimation> dataSkeletonAnimation;
  std::vector<std::string> skins;  // one for every twenty levels
  std::vector<SkinTownArcher> skinsData;

  DatatypeUnit GetData() const {
    DatatypeUnit record = MakeRecord(UnitGenre::Castle, UnitValue::A);
    record.unitDetail.clear();
    return record;
  }
  UnitType GetUnitType() const override { return UnitType::TownArcher; }
  std::string SkinSkeleton() const override { return dataSkeletonAnimation ? dataSkeletonAnimation->skin : ""; }
  const DataSkeletonAnimation* GetDataSkeleton() const override { return dataSkeletonAnimation ? &*dataSkeletonAnimation : nullptr; }

  FIELDS_AFTER(DataUnit, dataSkeletonAnimation, skins, skinsData);
};
