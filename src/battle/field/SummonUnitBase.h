#pragma once

#include "battle/field/UnitBattleGroundBase.h"

class CloneDataSummonedUnit;

// A wave enemy or a summoned unit on the field. It lives until it is killed or the battle ends, and then goes back to the pool.
class SummonUnitBase : public UnitBattleGroundBase {
 public:
  // Where a flyer casts its shadow, and comes down when it dies.
  static constexpr float kRoadY = -2;

  Ref<CloneDataSummonedUnit> cloneDataSummonedUnit;

  void OnDisable() override;

  const DataTypeSummonUnit& dataUnit() const override;
  void Init(IClone& clone) override;
  void UnitDie(bool isKilled) override;

 private:
  void ForceDieReTurnToPool() override;
  void DieWithTheBattle() { UnitForceDie(false); }
  Routine ReturnToPool();
};
