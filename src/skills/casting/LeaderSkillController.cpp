/*
 * Casts a leader's skills in two phases. Init closes the gate isSkillStart_ and restarts the cast
 * routine; UseSkillIEnum casts the battle-long passives one by one and then opens the gate. Until
 * that happens UseSkill returns at once. Afterwards a call of UseSkill walks the skills in order,
 * aims with TakeAim and starts at most one.
 */
#include "skills/casting/LeaderSkillController.h"

#include "app/helpers/ExtensionTime.h"
#include "battle/field/ModuleUnitMove.h"
#include "battle/field/UnitContracts.h"
#include "battle/phases/GameState.h"
#include "battle/units/IClone.h"
#include "definitions/abilities/DataTypeSkill.h"
#include "skills/casting/ExtensionSkill.h"

void LeaderSkillController::Init(IClone& clone) {
  SkillControllerBase::Init(clone);
  isSkillStart_ = false;
  count_.clear();
  RestartCastRoutine();
}

Routine LeaderSkillController::UseSkillIEnum() {
  co_await EndOfFrame();
  if (!GameState::IsPlaying()) co_return;
  const Ref<ModuleUnitMove> move = MyClone()->UnitMove()->ModuleUnitMove();
  for (size_t i = 0; i < skills_.size(); ++i) {
    if (ExtensionSkill::IsWholeBattlePassive(*skills_[i]) && !ExtensionSkill::IsSkillStopping(*this, *skills_[i])) {
      move->SetIsMoveAble(false);
      skills_[i]->CastingSkill(true);
      co_await Seconds(kPassiveTime);
    }
    co_await EndOfFrame();
  }
  move->SetIsMoveAble(true);
  isSkillStart_ = true;
}

void LeaderSkillController::UseSkill() {
  if (ExtensionTime::IsSkipFrame(2) || !isSkillStart_ || isStopAllSkill) return;
  StatsUnitController* target = AbleTarget().UnitTarget();
  for (const auto& skill : skills_) {
    if (!IsUsable(*skill) || !TakeAim(*skill, target)) continue;
    const AbilityType type = skill->dataSkillCurrent().abilityType;
    if (type == AbilityType::ActiveAbility && (skill != skillCast_ || !moduleBotExecuteII.IsExecute())) continue;
    if (IsBusy()) return;
    if (type == AbilityType::PassiveAbility) return UsePassive(*skill);
    return skill->CastingSkill(false);
  }
}

// `target` is a reference, so a new aim also serves the skills tried later in the same call. False
// sends UseSkill on to the next skill.
bool LeaderSkillController::TakeAim(ISkill& skill, StatsUnitController*& target) {
  if (ExtensionSkill::IsOffensive(skill)) {
    if (!ExtensionSkill::IsAlive(target)) AbleTarget().LookUnitTarget();
    if (!ExtensionSkill::SkillMatchTarget(target, skill)) target = skill.IsSetTargetMatchSkill();
    if (!ExtensionSkill::IsAlive(target)) return false;
    skill.SetTarget(target);
  }
  if (IsWithinReach(skill, target)) return true;
  StatsUnitController* nearer = skill.IsSetTargetMatchSkill();
  if (nearer) target = nearer;
  return nearer;
}

// Only calls that get this far add time. With frames of 0.25 s and a delay of 0.8, the first cast
// comes on the fifth call (1.0 > 0.8) and the next one four calls later, as the casting call adds
// its 0.25 too.
void LeaderSkillController::UsePassive(ISkill& skill) {
  float& waited = count_[skill.dataSkillCurrent().skillID];
  if (waited > delayPassive) {
    skill.CastingSkill(false);
    waited = 0;
  }
  waited += Time::Delta();
}
