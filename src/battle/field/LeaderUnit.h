#pragma once

#include "battle/field/UnitBattleGroundBase.h"

class CloneDataLeaderUnit;

// The player's champion before the gate. It can die, but is back for the next battle.
class LeaderUnit : public UnitBattleGroundBase {
 public:
  Ref<CloneDataLeaderUnit> cloneDataLeaderUnit;

  const DataTypeSummonUnit& dataUnit() const override;
  void Init(IClone& clone) override;
  void UnitDie(bool isKilled) override;

 private:
  void ForceDieReTurnToPool() override;
  const std::string& ReceiverID() const override;
  void LeaveTheSide();
  Routine ReturnToPool();
};
