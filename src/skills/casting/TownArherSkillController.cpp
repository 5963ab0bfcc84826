#include "skills/casting/TownArherSkillController.h"

#include "battle/units/IClone.h"
#include "skills/abilities/ModuleSkillTownArcher.h"

std::shared_ptr<ISkill> TownArherSkillController::CreateModule(const DataAbility& ability, int sort) {
  return std::make_shared<ModuleSkillTownArcher>(ability, *MyClone(), sort);
}

Routine TownArherSkillController::UseSkillIEnum() {
  co_await EndOfFrame();
  co_await WalkSkills();
}

Routine TownArherSkillController::TakeTurn(std::shared_ptr<ISkill> skill) {
  Cast(*skill);
  co_await EndOfFrame();
  co_await EndOfFrame();
}
