#include "skills/casting/HeroSkillController.h"

#include "battle/phases/GameState.h"
#include "definitions/abilities/DataTypeSkill.h"

void HeroSkillController::OnMouseDown() {
  if (!GameState::IsPlaying() || !skillCast_ || !skillCast_->IsReady()) return;
  UseActiveSkill();
  RestartCastRoutine();
}

Routine HeroSkillController::TakeTurn(std::shared_ptr<ISkill> skill) {
  if (skill->dataSkillCurrent().abilityType == AbilityType::ActiveAbility) {
    co_await EndOfFrame();
  } else {
    co_await UnitSkillController::TakeTurn(skill);
  }
}

// Unlike other units, a hero does not note what it casts: a second skill that meets its casting animation takes effect at once.
void HeroSkillController::UseActiveSkill() {
  if (!PrepareActiveSkill()) return;
  CutStateAllSkills();
  skillCast_->CastingSkill(true);
}
