#pragma once

#include "skills/casting/UnitSkillController.h"

// A hero attacks by itself but leaves its active skill to the player. Automatic casting, too, goes through the hero's button.
class HeroSkillController : public UnitSkillController {
 public:
  void OnMouseDown() override;
  void UseActiveSkill() override;

 protected:
  Routine TakeTurn(std::shared_ptr<ISkill> skill) override;
};
