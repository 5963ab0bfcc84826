#pragma once

#include "skills/casting/UnitSkillController.h"

// Whatever ability a town archer has, it is shot as an arrow of the kind that the player chose.
class TownArherSkillController : public UnitSkillController {
 protected:
  std::shared_ptr<ISkill> CreateModule(const DataAbility& ability, int sort) override;
  Routine UseSkillIEnum() override;
  Routine TakeTurn(std::shared_ptr<ISkill> skill) override;
};
