#pragma once

#include <vector>

#include "definitions/types/Enums.h"
#include "engine/core/Ref.h"

class HealthBarUnit;
class IClone;
class ISkillControl;
class ModuleUnitMove;
class SkeletonAssetController;
class StatsUnitController;
class UnitAnimationController;
struct DamageData;
struct InfoDamageIndicate;

// The ways in which the battle talks to those who take part in it. Walking units offer all four; those on the castle cannot be hurt or
// moved, and a castle can only be hurt.

class ITakeDamaged {
 public:
  // Only the first one counts.
  std::vector<Elements> weakness;

  virtual ~ITakeDamaged() = default;

  virtual UnitTag unitTag() const = 0;
  virtual float MaxHP() const = 0;
  virtual ::HealthBarUnit* HealthBarUnit() const { return nullptr; }

  // Through status effects, defence and the critical roll.
  virtual void TakeDamaged(DamageData& damageData, bool isShowIndicate) = 0;
  // Past all of those. A negative amount heals; a death pays its reward only with `killByUnit`.
  virtual void UnitForceDamaged(float value, bool killByUnit) = 0;
  // Of a unit's present health, but of a castle's full health.
  virtual void UnitForcePercentDamaged(float percent, bool killByUnit) = 0;
  virtual void UnitForceDie(bool /*killByUnit*/) {}
  virtual void UnitDie(bool isKilled) = 0;
  // Changes the health and nothing else.
  virtual void CalcCurrentHPIncomeDMG(float dmg) = 0;

  virtual void InitHealthBar(bool isOpen) = 0;
  virtual void UpdateUIHealthBar() = 0;
  virtual void ShowDamageIndicator(const InfoDamageIndicate& /*info*/) {}

  // Dead, or not on the field.
  virtual bool IsUnitDieCheck() const = 0;
  // From 0 to 1.
  virtual float CurrentPercentHP() const = 0;
};

class IUnit {
 public:
  UnitState unitState = UnitState::None;
  // It has finished starting and may act.
  bool isStart = false;
  Ref<IClone> MyClone;

  virtual ~IUnit() = default;

  virtual void Init(IClone& clone) = 0;
  virtual void AttackMethod() = 0;
  virtual UnitTag unitTag() const = 0;

  ::StatsUnitController* StatsUnitController() const;
  ::UnitAnimationController* UnitAnimationController() const;
  ::SkeletonAssetController* SkeletonAssetController() const;
  ISkillControl* SkillController() const;

 protected:
  // Whom its skills would choose. It sees farther than it can strike, so that it has somebody to turn to or walk towards.
  ::StatsUnitController* SeekTarget() const;
};

class IAbleTarget {
 public:
  virtual ~IAbleTarget() = default;

  virtual ::StatsUnitController* UnitTarget() const = 0;
  virtual void SetUnitTarget(::StatsUnitController* target) = 0;
  // Drops a target that is dead or has become a friend.
  virtual void CheckUnitTarget() = 0;
  virtual void RemoveRefUnitTarget() = 0;
  // Chooses anew, and returns the choice.
  virtual ::StatsUnitController* LookUnitTarget() = 0;
};

class IUnitMove {
 public:
  virtual ~IUnitMove() = default;

  virtual ::ModuleUnitMove* ModuleUnitMove() const = 0;
  virtual IUnit* unit() = 0;
  virtual IAbleTarget* ableTarget() = 0;
};
