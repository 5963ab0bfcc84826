#pragma once

#include <string>

#include "bosses/skills/BossSkillOrder.h"
#include "skills/casting/SkillControllerBase.h"

class CloneDataBossUnit;

// The skills of a world boss. It never casts by itself, and heeds neither cooldowns nor stops: the pattern asks, and always gets exactly
// one answer, that the cast is over or that it was refused.
class BossSkillController : public SkillControllerBase {
 public:
  BossSkillOrder skillOrderModule;

  explicit BossSkillController(CloneDataBossUnit& boss) : boss_(boss) {}

  // Drops the cast in progress and all that wait.
  void Init(IClone& clone) override;

  // While another cast is in progress, the ability waits for the next request.
  void ExecuteSkillID(const DataBossAbility& ability, CastPriority priority, StatsUnitController* target);

  // The id of the skill that is being cast; empty between two.
  std::string CurrentSkillCasting() const;
  bool IsCasting(const ISkill& skill) const { return iSkill_.get() == &skill; }
  void SkillExecuteCompletedCallback(const ISkill& skillCall);

 private:
  // False when no fitting target is in range.
  bool AimAt(ISkill& skill, StatsUnitController* target) const;
  void ReTurnIsAttackToPattern();
  void HoldStill(bool isHeld) const;

  // On this same object.
  CloneDataBossUnit& boss_;
  std::shared_ptr<ISkill> iSkill_;
};
