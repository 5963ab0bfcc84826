#include "bosses/skills/BossSkillController.h"

#include <algorithm>

#include "app/helpers/IfPresent.h"
#include "app/helpers/JDebug.h"
#include "app/sound/SoundControl.h"
#include "battle/field/ModuleUnitMove.h"
#include "battle/stats/StatsUnitController.h"
#include "bosses/unit/BossPattern.h"
#include "bosses/unit/CloneDataBossUnit.h"
#include "definitions/abilities/DataBossAbility.h"
#include "engine/core/Log.h"
#include "skills/casting/ExtensionSkill.h"

void BossSkillController::Init(IClone& clone) {
  if (iSkill_) boss_.BossPattern->CheckSkillVFX(CurrentSkillCasting(), false);
  iSkill_.reset();
  skillOrderModule = {};
  SkillControllerBase::Init(clone);
}

void BossSkillController::ExecuteSkillID(const DataBossAbility& ability, CastPriority priority, StatsUnitController* target) {
  skillOrderModule.AddOrderSkill(ability, priority);
  const DataBossAbility* selected = skillOrderModule.SelectSkill();
  if (!selected) return;

  const auto found = std::ranges::find(skills_, selected->skillID, [](const auto& skill) { return skill->dataSkillCurrent().skillID; });
  if (found == skills_.end()) {
    Log::Warning("{} has no skill {} in its present pattern", object().name, selected->skillID);
    skillOrderModule.OnSkillComplete();
    return ReTurnIsAttackToPattern();
  }
  const std::shared_ptr<ISkill> skill = *found;
  if (skill->dataSkillCurrent().skillType == SkillType::Damage && !AimAt(*skill, target)) return ReTurnIsAttackToPattern();

  // The cast comes last, since without an animation it is over at once.
  HoldStill(true);
  iSkill_ = skill;
  boss_.BossPattern->CheckSkillVFX(selected->skillID, true);
  IfPresent(&SoundControl::PlayAbilitySound, selected->abilitySound);
  skill->CastingSkill(true);
}

// The distance is measured to the same point that the legs walk to, or the boss could stand just out of its own reach for ever.
bool BossSkillController::AimAt(ISkill& skill, StatsUnitController* target) const {
  constexpr float kLeeway = 0.1f;
  if (!ExtensionSkill::SkillMatchTarget(target, skill)) target = ExtensionSkill::GetTargetForSkill(skill, boss_);
  if (!ExtensionSkill::IsAlive(target)) return false;
  const Vec2 feet = object().Position();
  const float distance = Distance(feet, target->GetTransformPos(feet.y, boss_.datatypeUnit.unitStand));
  if (const float range = skill.dataSkillCurrent().skillRange; distance > range + kLeeway) {
    JDebug::SetMessage(fmt::format("?? R : range = {} // {}", distance, range));
    return false;
  }
  skill.SetTarget(target);
  return true;
}

std::string BossSkillController::CurrentSkillCasting() const { return iSkill_ ? iSkill_->dataSkillCurrent().skillID : ""; }

void BossSkillController::SkillExecuteCompletedCallback(const ISkill& skillCall) {
  if (!IsCasting(skillCall)) return;
  const std::shared_ptr<ISkill> finished = std::move(iSkill_);
  HoldStill(false);
  skillOrderModule.OnSkillComplete();
  boss_.BossPattern->SkillControlCallback(*finished);
}

void BossSkillController::ReTurnIsAttackToPattern() {
  skillOrderModule.SkillCancel();
  boss_.BossPattern->CancelCoroutine();
  HoldStill(false);
}

void BossSkillController::HoldStill(bool isHeld) const { boss_.UnitMove()->ModuleUnitMove()->StopMoveBySkill(isHeld, false); }
