#pragma once

#include "battle/field/UnitContracts.h"
#include "engine/core/Component.h"

struct DataTypeSummonUnit;

// The legs (or wings) of a unit. In every frame it is handed the point to reach; it goes one step, unless that point is in attack range
// or a status effect or skill holds the unit.
class ModuleUnitMove : public Component {
 public:
  float cooldownBlink = 0.7f;
  // The share of its speed that a hit leaves which slows it.
  float slowMult = 0.6f;

  float attackRange = 0;  // Of the unit's shortest skill.
  float distance = 100;   // To the last aim point.
  SpecialMove specialMove = SpecialMove::Normal;
  bool isRange = false;
  bool isStop = false;    // Somebody asks it to stand.
  bool canMove = true;    // False while it is pushed, lifted or casting.
  bool StopMove = false;  // It does stand, for any of the three reasons above.

  void OnDisable() override { blinkNextTime_ = 0; }

  void SetModuleUnitMove(IUnitMove& unitMove, const DataTypeSummonUnit& dataUnit, SpecialMove special);
  void Move(Vec2 target);

  void SetIsMoveAble(bool value);
  void StopByProc(bool stop);
  void StopMoveBySkill(bool stop, bool isAnimation);

  // A hit that slows: for a second and a half the unit walks at `slowMult`. No hit does so by itself; whoever wants it asks for it.
  bool IsTakeDamage() const { return timeSlow_ > 0; }
  void SetIsTakeDamage(bool value) { timeSlow_ = value ? 1.5f : 0; }

  bool BlinkCooldownReady() const { return Time::Now() > blinkNextTime_; }
  Vec2 MyPosition() const { return object().Position(); }

 private:
  void SlowTakeDamaged();
  void UpdateStatus();
  void UnitWalk(Vec2 goal);
  void FlyMove(Vec2 target);
  void GroundMove(Vec2 target);
  void Blink(Vec2 target);

  // Both are the unit on this same object.
  IUnit* unit_ = nullptr;
  IAbleTarget* ableTarget_ = nullptr;
  UnitStand unitStand_ = UnitStand::Ground;
  bool isMoveAble_ = false;
  bool hasWalked_ = false;  // Since it last stood.
  float blinkNextTime_ = 0;
  float timeSlow_ = 0;  // Seconds left.
};
