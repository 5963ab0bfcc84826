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

void DataSummonedUnit::OnLoaded() {
  if (!dataSkeletonAnimation) return;
  if (parentSummoner) skinSkeleton = dataSkeletonAnimation->SetSkinPattern(parentSummoner->unitTier, parentSummoner->unitClass);
  dataSkeletonAnimation->skin = skinSkeleton;
}
