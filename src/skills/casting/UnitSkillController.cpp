#include "skills/casting/UnitSkillController.h"

#include "app/helpers/JDebug.h"
#include "battle/field/UnitContracts.h"
#include "battle/phases/GameState.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/units/IClone.h"
#include "definitions/abilities/DataTypeSkill.h"
#include "skills/casting/ExtensionSkill.h"

void UnitSkillController::Init(IClone& clone) {
  SkillControllerBase::Init(clone);
  if (!object().IsActiveInHierarchy()) return;
  skills_ = ExtensionSkill::SortAbilityOrderPriority(skills_);
  RestartCastRoutine();
}

bool UnitSkillController::CastSkillAble() {
  return skillCast_ && (isAutoSkill_ || IsAutoCast()) && moduleBotExecuteII.IsExecute() && skillCast_->IsSkillCondition();
}

void UnitSkillController::RestartCastRoutine() {
  castRoutine_.Stop();
  castRoutine_ = StartRoutine(UseSkillIEnum());
}

Routine UnitSkillController::UseSkillIEnum() {
  co_await EndOfFrame();
  if (!GameState::IsPlaying()) co_return;
  co_await UsePassiveOverTime();
  co_await WalkSkills();
}

Routine UnitSkillController::UsePassiveOverTime() {
  for (size_t i = 0; i < skills_.size(); ++i) {
    if (ExtensionSkill::IsWholeBattlePassive(*skills_[i]) && !ExtensionSkill::IsSkillStopping(*this, *skills_[i])) {
      JDebug::SetMessage(fmt::format("Enable Passive {} effect all time battle", skills_[i]->dataSkillCurrent().skillName));
      Cast(*skills_[i], true);
      co_await Seconds(kPassiveTime);
    }
    co_await EndOfFrame();
  }
}

Routine UnitSkillController::WalkSkills() {
  while (GameState::IsPlaying()) {
    co_await EndOfFrame();
    Ref<StatsUnitController> target = AbleTarget().UnitTarget();
    for (size_t i = 0; i < skills_.size(); ++i) {
      if (!IsUsable(*skills_[i])) continue;
      const Aiming aiming = TakeAim(*skills_[i], target);
      if (aiming == Aiming::NoTarget) continue;
      if (aiming == Aiming::OutOfRange || IsBusy()) {
        co_await EndOfFrame();
      } else {
        co_await TakeTurn(skills_[i]);
      }
    }
  }
}

UnitSkillController::Aiming UnitSkillController::TakeAim(ISkill& skill, Ref<StatsUnitController>& target) {
  if (skill.dataSkillCurrent().skillType != SkillType::Damage) return Aiming::OnTarget;
  if (!ExtensionSkill::IsAlive(target)) AbleTarget().LookUnitTarget();
  if (!ExtensionSkill::SkillMatchTarget(target, skill)) target = skill.IsSetTargetMatchSkill();
  if (!ExtensionSkill::IsAlive(target)) return Aiming::NoTarget;
  if (!ExtensionSkill::SkillMatchTargetRange(skill, target, *MyClone())) {
    AbleTarget().LookUnitTarget();
    return Aiming::OutOfRange;
  }
  skill.SetTarget(target);
  return Aiming::OnTarget;
}

Routine UnitSkillController::TakeTurn(std::shared_ptr<ISkill> skill) {
  const AbilityType type = skill->dataSkillCurrent().abilityType;
  if (type == AbilityType::ActiveAbility && !moduleBotExecuteII.IsExecute()) {
    co_await EndOfFrame();
  } else {
    Cast(*skill);
    co_await RestAfter(type);
  }
}

Routine UnitSkillController::RestAfter(AbilityType cast) {
  if (cast == AbilityType::PassiveAbility) {
    co_await Seconds(kPassiveTime);
  } else {
    co_await EndOfFrame();
  }
  co_await EndOfFrame();
}
