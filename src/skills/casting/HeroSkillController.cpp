/*
 * Splits a hero's casting in two: TakeTurn casts everything but the active skill, which goes
 * through UseActiveSkill. A click first checks that the skill can be cast, then restarts the cast
 * routine.
 */
#include "skills/casting/HeroSkillController.h"

#include "battle/phases/GameState.h"
#include "definitions/abilities/DataTypeSkill.h"

void HeroSkillController::OnMouseDown() {
  if (!GameState::IsPlaying() || !skillCast_ || !skillCast_->IsReady() || !skillCast_->IsSkillCondition()) return;
  UseActiveSkill();
  RestartCastRoutine();
}

Routine HeroSkillController::TakeTurn(std::shared_ptr<ISkill> skill) {
  const AbilityType type = skill->dataSkillCurrent().abilityType;
  if (type == AbilityType::ActiveAbility) {
    co_await EndOfFrame();
  } else {
    skill->CastingSkill(false);
    co_await RestAfter(type);
  }
}

void HeroSkillController::UseActiveSkill() {
  if (!PrepareActiveSkill()) return;
  // The skills' current states are cut before the new cast begins.
  CutStateAllSkills();
  skillCast_->CastingSkill(true);
}
