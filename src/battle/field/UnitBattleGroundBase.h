#pragma once

#include <string>

#include "battle/field/UnitContracts.h"
#include "engine/core/Component.h"

class ProcReceiver;
struct DataTypeSummonUnit;

// Whoever walks or flies on the battlefield. It keeps a target, goes towards it and attacks; it takes hits, dies, and pays its reward.
// Once it counts as dead it ignores every blow, so that happens once in a life.
class UnitBattleGroundBase : public Component, public IUnitMove, public ITakeDamaged, public IUnit, public IAbleTarget {
 public:
  float currentHealth = 0;
  // What the player gets for killing it.
  int unitCoin = 0;
  float unitEXP = 0;
  float spawnTime = 0;
  float dieTime = 0;
  float startHp = 0;
  // Seconds of battle after which a dead unit is taken off the field, should its own routine not get there.
  float DieCounting = 0;
  bool isImmuneDamage = false;
  // In this life.
  int hitsTaken = 0;

  void OnUpdate() override;

  virtual const DataTypeSummonUnit& dataUnit() const = 0;
  ::ProcReceiver* ProcReceiver() const { return procReceiver_; }

  ::ModuleUnitMove* ModuleUnitMove() const final { return moduleUnitMove_; }
  IUnit* unit() final { return this; }
  IAbleTarget* ableTarget() final { return this; }

  UnitTag unitTag() const final;
  float MaxHP() const final;
  ::HealthBarUnit* HealthBarUnit() const final { return healthBar_; }
  void TakeDamaged(DamageData& damageData, bool isShowIndicate) override;
  void UnitForceDamaged(float value, bool killByUnit) override;
  void UnitForcePercentDamaged(float percent, bool killByUnit) override;
  void UnitForceDie(bool killByUnit) override;
  void UnitDie(bool isKilled) override;
  void CalcCurrentHPIncomeDMG(float dmg) override;
  void InitHealthBar(bool isOpen) override;
  void UpdateUIHealthBar() override;
  void ShowDamageIndicator(const InfoDamageIndicate& info) override;
  bool IsUnitDieCheck() const final;
  float CurrentPercentHP() const final { return currentHealth / MaxHP(); }

  void AttackMethod() override;

  ::StatsUnitController* UnitTarget() const final { return unitEnemy_; }
  void SetUnitTarget(::StatsUnitController* target) final;
  void CheckUnitTarget() override;
  void RemoveRefUnitTarget() final;
  ::StatsUnitController* LookUnitTarget() override;

 protected:
  // For Init, on an active object: full health at once, ready to act from the next frame on.
  void BeginLife(IClone& clone, SpecialMove specialMove);
  // From its death until the body may go.
  float DieAnimationTime() const;
  static constexpr float kBodyLingers = 0.3f;

  // Called when DieCounting has run out.
  virtual void ForceDieReTurnToPool() = 0;
  // Under which id the statistics book the hits that it takes.
  virtual const std::string& ReceiverID() const;

 private:
  // In whole points, which it returns.
  int LoseHealth(float damage);
  Routine InitRoutine();
  void FlipUnitSetting();
  void PayReward();

  Ref<::StatsUnitController> unitEnemy_;
  // It looks back the way it came. Kept here so that an ordinary step need not touch the figure.
  bool isTurned_ = false;
  // What rounding has spared it so far, or taken too much. The next hit settles it.
  float spared_ = 0;
  // The neighbours on this object, which live as long as this does.
  ::StatsUnitController* stats_ = nullptr;
  ::ProcReceiver* procReceiver_ = nullptr;
  ::HealthBarUnit* healthBar_ = nullptr;
  ::ModuleUnitMove* moduleUnitMove_ = nullptr;
};
