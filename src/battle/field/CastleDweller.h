#pragma once

#include "battle/field/UnitContracts.h"
#include "engine/core/Component.h"

// Whoever stands on the castle: it never moves and cannot be hurt, and only keeps a target for its skills, which do the attacking.
class CastleDweller : public Component, public IUnit, public IAbleTarget {
 public:
  void OnLateUpdate() override;

  void Init(IClone& clone) override;
  void AttackMethod() override {}
  UnitTag unitTag() const final;

  ::StatsUnitController* UnitTarget() const final { return unitEnemy_; }
  void SetUnitTarget(::StatsUnitController* target) final;
  void CheckUnitTarget() final;
  void RemoveRefUnitTarget() final { unitEnemy_ = nullptr; }
  ::StatsUnitController* LookUnitTarget() final;

 private:
  // Whether to look again rather than go on shooting at a castle.
  virtual bool LeavesTheCastle() const = 0;

  Ref<::StatsUnitController> unitEnemy_;
};

class HeroUnitBase : public CastleDweller {
 public:
  void Init(IClone& clone) override;
  void AttackMethod() override { unitState = UnitState::AttackUnit; }

 private:
  bool LeavesTheCastle() const override;
};

class TownUnitBase : public CastleDweller {
 private:
  bool LeavesTheCastle() const override;
};

class Tower : public TownUnitBase {};
class TownArcher : public TownUnitBase {};
