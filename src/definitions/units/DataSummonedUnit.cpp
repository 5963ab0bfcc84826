#include "definitions/units/DataSummonedUnit.h"

#include "definitions/units/DataPlayerHero.h"

DataTypeSummonUnit DataSummonedUnit::GetData() const {
  DataTypeSummonUnit record{MakeRecord(unitGenre, unitValue), isUndead, procResist, isSpecialMove, SpecialMove};
  record.unitStand = unitStand;
  record.unitAttackRange = unitAttackRange;
  record.unitMoveSpeed = unitMoveSpeed;
  record.unitDefend = unitDefend;
  return record;
}

const DataSkeletonAnimation* DataSummonedUnit::GetDataSkeleton(std::string_view skin) const {
  if (!dataSkeletonAnimation) return nullptr;
  if (parentSummoner) {
    skinSkeleton = dataSkeletonAnimation->SetSkinPattern(parentSummoner->unitTier, parentSummoner->unitClass);
  } else if (!skin.empty()) {
    skinSkeleton = skin;
  }
  dataSkeletonAnimation->skin = skinSkeleton;
  return &*dataSkeletonAnimation;
}
