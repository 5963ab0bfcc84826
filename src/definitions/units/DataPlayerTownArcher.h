#pragma once

#include <optional>

#include "definitions/units/DataSkeletonAnimation.h"
#include "definitions/units/DataUnit.h"

// The archers on the wall. They all share one definition and one level.
class DataPlayerTownArcher : public DataUnit, public IUnitSkeletonAnimation {
 public:
  std::optional<DataSkeletonAnimation> dataSkeletonAnimation;

  DatatypeUnit GetData() const {
    DatatypeUnit record = MakeRecord(UnitGenre::Castle, UnitValue::A);
    record.unitDetail.clear();
    return record;
  }
  UnitType GetUnitType() const override { return UnitType::TownArcher; }
  std::string SkinSkeleton() const override { return dataSkeletonAnimation ? dataSkeletonAnimation->skin : ""; }
  const DataSkeletonAnimation* GetDataSkeleton() const override { return dataSkeletonAnimation ? &*dataSkeletonAnimation : nullptr; }

  FIELDS_AFTER(DataUnit, dataSkeletonAnimation);
};
