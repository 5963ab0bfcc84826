#include "battle/field/ModuleUnitMove.h"

#include "app/helpers/ExtensionTime.h"
#include "battle/field/AreaUnit.h"
#include "battle/field/ExtensionRangeAttackUnit.h"
#include "battle/figures/UnitAnimationController.h"
#include "battle/phases/GameState.h"
#include "battle/stats/StatsUnitController.h"
#include "skills/casting/ExtensionSkill.h"

namespace {

constexpr float kCrawlSpeed = 0.05f;
constexpr float kNearEnough = 0.05f;

// In attack ranges.
constexpr float kDescentBegins = 4;
constexpr float kClimbBegins = 3;
constexpr float kLongestBlink = 3;
constexpr float kReachAboveRoad = 0.98f;

}  // namespace

void ModuleUnitMove::SetModuleUnitMove(IUnitMove& unitMove, const DataTypeSummonUnit& dataUnit, SpecialMove special) {
  unit_ = unitMove.unit();
  ableTarget_ = unitMove.ableTarget();
  unitStand_ = dataUnit.unitStand;
  specialMove = special;
  attackRange = ExtensionSkill::GetLeastRangeSkill(unit_->SkillController()->MySkills());
  distance = 100;
  isStop = false;
  SetIsTakeDamage(false);
  SetIsMoveAble(true);
}

void ModuleUnitMove::SetIsMoveAble(bool value) {
  isMoveAble_ = canMove = value;
  StopMove = isRange = !value;
}

void ModuleUnitMove::StopByProc(bool stop) {
  isStop = stop;
  if (!stop) return;
  StopMove = true;
  if (!unit_->StatsUnitController()->IsUnitDie()) unit_->UnitAnimationController()->AnimationIdle();
}

void ModuleUnitMove::StopMoveBySkill(bool stop, bool isAnimation) {
  isStop = StopMove = stop;
  canMove = !stop;
  if (stop && isAnimation) unit_->UnitAnimationController()->AnimationIdle();
}

void ModuleUnitMove::Move(Vec2 target) {
  if (!isMoveAble_ || !GameState::IsPlaying()) return;
  if (unit_->StatsUnitController()->IsUnitDie()) return;

  SlowTakeDamaged();
  distance = Distance(MyPosition(), target);
  isRange = ExtensionRangeAttackUnit::IsRange(distance, attackRange);
  UpdateStatus();
  if (StopMove) return;
  if (!unit_->UnitAnimationController()->isTestPass) return;

  switch (specialMove) {
    case SpecialMove::StopMove:
      isStop = isRange = true;
      UpdateStatus();
      break;
    case SpecialMove::Blink:
      if (BlinkCooldownReady()) Blink(target);
      UnitWalk(target);
      break;
    case SpecialMove::Normal:
      if (unitStand_ == UnitStand::Sky) FlyMove(target);
      if (unitStand_ == UnitStand::Ground) GroundMove(target);
      break;
  }
}

void ModuleUnitMove::SlowTakeDamaged() {
  if (IsTakeDamage()) timeSlow_ -= Time::Delta();
}

void ModuleUnitMove::UpdateStatus() {
  StopMove = !canMove || isRange || isStop;
  if (StopMove && std::exchange(hasWalked_, false)) unit_->UnitAnimationController()->AnimationWalkToIdle();
}

void ModuleUnitMove::UnitWalk(Vec2 goal) {
  const float speed = unit_->StatsUnitController()->GetStatOnBattle(ModifyStatsType::MoveSpeed) * (IsTakeDamage() ? slowMult : 1);
  hasWalked_ = true;
  const Vec2 here = MyPosition();
  object().SetPosition(here + (goal - here).Normalized() * ((speed > 0 ? speed : kCrawlSpeed) * Time::Delta()));
  if (!ExtensionTime::IsSkipFrame(3)) unit_->UnitAnimationController()->AnimationWalk();
}

void ModuleUnitMove::FlyMove(Vec2 target) {
  const Vec2 here = MyPosition();
  const bool isFar = std::abs(here.x - target.x) > kDescentBegins * attackRange;
  UnitWalk({target.x, isFar ? here.y : target.y});
}

// A walker never leaves the road: it gets under a target above it as best it can, or gives that target up.
void ModuleUnitMove::GroundMove(Vec2 target) {
  const float top = AreaUnit::Instance->MaxGround_Y;
  if (target.y <= top) return UnitWalk(target);
  if (target.y - top - kReachAboveRoad * attackRange > kNearEnough) {
    ableTarget_->LookUnitTarget();
    return;
  }
  UnitWalk({target.x, MyPosition().y});
  if (distance <= kClimbBegins * attackRange && top - MyPosition().y > kNearEnough) UnitWalk({MyPosition().x, target.y});
}

void ModuleUnitMove::Blink(Vec2 target) {
  const float longest = kLongestBlink * attackRange;
  const Vec2 here = MyPosition();
  object().SetPosition(here + (target - here).Normalized() * (distance < longest ? distance - attackRange : longest));
  blinkNextTime_ = Time::Now() + cooldownBlink;
}
