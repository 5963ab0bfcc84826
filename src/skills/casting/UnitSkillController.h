#pragma once

#include "skills/casting/SkillControllerBase.h"

// The controller of units that stand still, such as towers. For as long as the battle lasts a routine walks their skills, passives
// first and the normal attack last, and casts each one that is ready and has something in range.
class UnitSkillController : public SkillControllerBase {
 public:
  void Init(IClone& clone) override;
  bool CastSkillAble() override;

  void OnDisable() override { StopAllRoutines(); }

 protected:
  // The time that a unit leaves to the cast of a passive.
  static constexpr float kPassiveTime = 1;

  virtual Routine UseSkillIEnum();
  // The turn of a skill that is ready and has its target: the cast, and the breath after it. An ability waits for the player's wish.
  virtual Routine TakeTurn(std::shared_ptr<ISkill> skill);

  void RestartCastRoutine();
  static Routine RestAfter(AbilityType cast);
  // Casts, once, the passives that last a whole battle.
  Routine UsePassiveOverTime();
  Routine WalkSkills();

 private:
  enum class Aiming { OnTarget, NoTarget, OutOfRange };
  Aiming TakeAim(ISkill& skill, Ref<StatsUnitController>& target);

  RoutineHandle castRoutine_;
};
