#pragma once

#include "skills/casting/UnitSkillController.h"

// A hero attacks by itself but leaves its active skill to the player. Automatic casting, too, goes through the hero's button.
// Unlike a tower it does not note what it casts, so a second spell that meets its casting animation takes effect at once.
class HeroSkillController : public UnitSkillController {
 public:
  void OnMouseDown() override;
  void UseActiveSkill() override;

 protected:
  Routine TakeTurn(std::shared_ptr<ISkill> skill) override;
};
