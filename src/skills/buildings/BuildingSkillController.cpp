/*
 * Builds skills for buildings and casts them: the passive ones together on request, the active one
 * on a tap.
 */
#include "skills/buildings/BuildingSkillController.h"

#include "battle/figures/UnitAnimationController.h"
#include "definitions/abilities/DataAbility.h"
#include "skills/buildings/ModuleSkillBuildingBase.h"

std::shared_ptr<ISkill> BuildingSkillController::CreateModule(const DataAbility& ability, int /*sort*/) {
  std::shared_ptr<ModuleSkillBuildingBase> skill = ability.GetISkillBuilding();
  if (!skill) return nullptr;
  // Set before the skill is handed out, since skills such as BuildingSummonSkill look up their
  // building through it.
  skill->MyObj = &object();
  skill->animationController = Figure();
  return skill;
}

void BuildingSkillController::UsePassiveSkill() {
  for (const auto& skill : skills_)
    if (skill->dataSkillCurrent().isPassiveSkill) skill->CastingSkill(false);
}

// Does nothing without an active skill.
void BuildingSkillController::UseActiveSkill() {
  if (skillCast_) skillCast_->CastingSkill(true);
}
