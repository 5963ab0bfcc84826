#pragma once

#include <optional>
#include <string>

#include "definitions/units/DataSkeletonAnimation.h"
#include "definitions/units/DataUnit.h"

class DataPlayerHero;

// Every enemy, and every unit that a skill summons.
class DataSummonedUnit : public DataUnit, public IUnitSkeletonAnimation {
 public:
  bool isEnemy = false;
  UnitValue unitValue = UnitValue::F;
  int unitUnlockWave = 0;
  UnitStand unitStand = UnitStand::Ground;
  float unitAttackRange = 0;
  float unitMoveSpeed = 0;
  float unitDefend = 0;
  bool isUndead = false;
  bool isSpecialMove = false;
  std::vector<ContainerProcResist> procResist;
  std::string skinSkeleton;
  std::optional<DataSkeletonAnimation> dataSkeletonAnimation;
  OptionalAsset<const DataPlayerHero> parentSummoner;  // With one, the unit wears the skin of that hero's form.
  float healthBarHeightOffset = 0;
  ::SpecialMove SpecialMove = ::SpecialMove::Normal;

  DataTypeSummonUnit GetData() const;
  UnitType GetUnitType() const override { return UnitType::Summon; }
  std::string SkinSkeleton() const override { return skinSkeleton; }
  const DataSkeletonAnimation* GetDataSkeleton() const override { return dataSkeletonAnimation ? &*dataSkeletonAnimation : nullptr; }
  void OnLoaded() override;

  FIELDS_AFTER(DataUnit, isEnemy, unitValue, unitUnlockWave, unitStand, unitAttackRange, unitMoveSpeed, unitDefend, isUndead, isSpecialMove,
               procResist, skinSkeleton, dataSkeletonAnimation, parentSummoner, healthBarHeightOffset, SpecialMove);
};
