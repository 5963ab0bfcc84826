#include "battle/field/LeaderUnit.h"

#include "battle/effects/UICooldownBarUnit.h"
#include "battle/stats/PlayerUnitStats.h"
#include "battle/units/CloneDataLeaderUnit.h"

const DataTypeSummonUnit& LeaderUnit::dataUnit() const {
  return static_cast<const StatsUnitLeaderController*>(cloneDataLeaderUnit->StatsUnitController())->dataLeader;
}

const std::string& LeaderUnit::ReceiverID() const { return cloneDataLeaderUnit->datatypeUnit.unitID; }

void LeaderUnit::Init(IClone& clone) { BeginLife(clone, SpecialMove::Normal); }

void LeaderUnit::UnitDie(bool isKilled) {
  cloneDataLeaderUnit->isReset = false;
  if (auto* bars = object().Get<UICooldownBarUnit>()) bars->SetOnDie();
  UnitBattleGroundBase::UnitDie(isKilled);
  LeaveTheSide();
  StartRoutine(ReturnToPool());
}

void LeaderUnit::LeaveTheSide() {
  StatsUnitController()->isDie = true;
  StatsUnitController()->unitTag = UnitTag::None;
  SetUnitTarget(nullptr);
}

Routine LeaderUnit::ReturnToPool() {
  co_await Seconds(DieAnimationTime() + kBodyLingers);
  currentHealth = 0;
  MyClone->UnitOnDisable();
}

void LeaderUnit::ForceDieReTurnToPool() {
  cloneDataLeaderUnit->isReset = false;
  LeaveTheSide();
  MyClone->UnitOnDisable();
}
