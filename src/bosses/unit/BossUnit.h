#pragma once

#include <string>

#include "battle/field/UnitBattleGroundBase.h"
#include "engine/figures/AnimationState.h"

class BossPattern;
class CloneDataBossUnit;

// The body of a world boss. It walks up to its target like any enemy, but leaves all attacking to its pattern, shows its health on the
// great gauge, and takes its helpers and the battle with it when it dies.
class BossUnit : public UnitBattleGroundBase {
 public:
  void Init(IClone& clone) override;
  void OnUpdate() override;

  const DataTypeSummonUnit& dataUnit() const override;
  // From 0 to 100.
  float PercentCurrentHP() const;

  // Plays an animation whatever the unit is doing. Null when nothing plays, and then nothing may wait for it.
  TrackEntryPtr Perform(const std::string& animation, bool loop = false);

  void AttackMethod() override;
  ::StatsUnitController* LookUnitTarget() override;

  void TakeDamaged(DamageData& damageData, bool isShowIndicate) override;
  void UnitDie(bool isKilled) override;
  void InitHealthBar(bool isOpen) override;
  void UpdateUIHealthBar() override;

 protected:
  CloneDataBossUnit& Boss() const;
  BossPattern& Pattern() const;
  // Makes sure of a living target, and takes a step towards it. Tells whether that one is in range.
  bool Approach();

 private:
  void ForceDieReTurnToPool() override { object().SetActive(false); }
  void LeaveWithTheBattle();
  Routine KillMyUnits();
  Routine EndBattleAfterDying();

  // It has been told to stand because its target was in range.
  bool isHalted_ = false;
};
