/*
 * Builds a unit's skills from its abilities, lets their cooldowns run and decides which to cast.
 * Init creates the skills and loads the player's choice for automatic casting; OnLateUpdate then
 * counts down cooldowns, stops and the order to march on the castle. A cast comes either from
 * UseSkill, which tries the skills in list order and ends in TryCast, or from UseActiveSkill,
 * which goes through PrepareActiveSkill. All skills share this controller, so cancelling, blinding
 * and cooldown changes run over the whole list.
 */
#include "skills/casting/SkillControllerBase.h"

#include "app/helpers/Extension.h"
#include "app/helpers/ExtensionTime.h"
#include "battle/field/ExtensionRangeAttackUnit.h"
#include "battle/field/UnitContracts.h"
#include "battle/phases/GameState.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/units/IClone.h"
#include "definitions/abilities/DataAbility.h"
#include "player/units/PlayerContainer.h"
#include "skills/casting/AutoActiveSkillController.h"
#include "skills/casting/ExtensionSkill.h"
#include "skills/casting/ModuleSkillBase.h"

namespace {

bool HasButton(const DataTypeSkill& skill) { return skill.isUseCooldownDuration && skill.coolDownBase != 0 && !skill.isPassiveSkill; }

// The pointer is taken by value because the coroutine keeps its own copy of it; a reference could
// dangle once the routine is suspended.
Routine RunRoutineOf(std::shared_ptr<ISkill> skill) { co_await skill->CallBackFromMyControllerRoutine(); }

}  // namespace

void SkillControllerBase::Init(IClone& clone) {
  clone_ = &clone;
  SetOverrideTargetToCastle(false, 0);
  CreateSkillModule();
  LoadAutoSkillChoice();
}

void SkillControllerBase::CreateSkillModule() {
  InitParam();
  skills_.clear();
  skillCast_.reset();
  for (const DataAbility* ability : abilities_) {
    if (!ability) {
      Log::Warning("{} Skill null ?", object().name);
      continue;
    }
    if (ability->isDisableData) {
      Log::Warning("{} Skill is disable ?", ability->skillName);
      continue;
    }
    // Numbered by the skills built so far, so skipped abilities leave no gap: of A, null and B, B
    // gets 2.
    const std::shared_ptr<ISkill> skill = CreateModule(*ability, static_cast<int>(skills_.size()) + 1);
    if (!skill) continue;
    skill->SetMyController(this);
    skill->Init();
    // If several skills qualify, the last one in the list gets the button, and TryCast refuses the
    // other active ones.
    if (HasButton(skill->dataSkillCurrent())) skillCast_ = skill;
    skills_.push_back(skill);
  }
}

std::shared_ptr<ISkill> SkillControllerBase::CreateModule(const DataAbility& ability, int sort) {
  return ability.GetISkillUnit(*clone_, sort);
}

void SkillControllerBase::LoadAutoSkillChoice() {
  // The empty rule sets no condition. It stays for the enemy, in PVP and for units that the
  // player's container does not hold.
  moduleBotExecuteII = {};
  const UnitType type = clone_->GetUnitType();
  const bool hasChoice = type == UnitType::Hero || type == UnitType::Tower || type == UnitType::Leader;
  if (!hasChoice || clone_->UnitTag() != UnitTag::Player) return;
  if (!PlayerContainer::Instance || Extension::IsCurrentBattleMode(BattleMode::PVPMode)) return;
  if (const PlayerUnitContainer* owned = PlayerContainer::Instance->LoadPlayerContainer(clone_->datatypeUnit.unitID, type))
    moduleBotExecuteII = {owned->autoSkill, UnitTag::Player};
}

void SkillControllerBase::UnitOnDisable() {
  moduleRoutine_.Stop();
  // The loop runs over a copy, so a callback may change `skills_` without breaking it.
  for (const auto& skill : SkillList(skills_)) skill->UnitOnDisableCallback();
}

// Without skills, or while the game is not playing, nothing here runs, so the stop and the order
// to march keep their time. An order that has run out is cancelled on the update after the one
// that brought it to 0.
void SkillControllerBase::OnLateUpdate() {
  if (skills_.empty() || !GameState::IsPlaying()) return;
  for (const auto& skill : skills_) skill->Cooldown();

  CountStopTimeDown(Time::Delta());
  if (targetCommandTime_ > 0) {
    targetCommandTime_ -= Time::Delta();
  } else {
    SetOverrideTargetToCastle(false, 0);
  }
}

// One call starts at most one skill. A damage skill that finds no living target ends the decision
// for all skills after it, while one that is out of reach or not allowed passes the turn on.
void SkillControllerBase::UseSkill() {
  if (ExtensionTime::IsSkipFrame(2) || isStopAllSkill || IsBusy()) return;
  StatsUnitController* target = AbleTarget().UnitTarget();
  for (const auto& skill : skills_) {
    if (!IsUsable(*skill)) continue;
    const DataTypeSkill& data = skill->dataSkillCurrent();
    if (data.skillType == SkillType::Damage) {
      if (!ExtensionSkill::SkillMatchTarget(target, *skill)) target = AbleTarget().LookUnitTarget();
      if (!ExtensionSkill::IsAlive(target)) return;
      skill->SetTarget(target);
    }
    if (TryCast(*skill, target)) return;
  }
}

bool SkillControllerBase::TryCast(ISkill& skill, StatsUnitController*& target) {
  if (isOverrideTargetToCastle_) {
    target = AbleTarget().LookUnitTarget();
    skill.SetTarget(target);
  }
  if (!IsWithinReach(skill, target)) return false;
  if (skill.dataSkillCurrent().abilityType == AbilityType::ActiveAbility) {
    if (&skill != skillCast_.get() || !IsAutoCast() || !moduleBotExecuteII.IsExecute()) return false;
    // Cancelling comes first, because it also sets this skill's state to End; after CastingSkill
    // it would wipe out the state just begun.
    CutStateAllSkills();
    skill.CastingSkill(false);
  } else {
    Cast(skill);
  }
  return true;
}

void SkillControllerBase::UseActiveSkill() {
  if (!PrepareActiveSkill()) return;
  CutStateAllSkills();
  Cast(*skillCast_, true);
}

// This path does not go through IsReady, so CostCheck is needed here to refresh the price that
// will be charged. Only a damage skill needs a target, and whether it is within reach is not
// asked.
bool SkillControllerBase::PrepareActiveSkill() {
  if (!skillCast_ || !skillCast_->CostCheck() || ExtensionSkill::IsSkillStopping(*this, *skillCast_)) return false;
  if (skillCast_->dataSkillCurrent().skillType != SkillType::Damage) return true;

  StatsUnitController* target = AbleTarget().UnitTarget();
  if (!ExtensionSkill::SkillMatchTarget(target, *skillCast_)) target = AbleTarget().LookUnitTarget();
  if (!ExtensionSkill::IsAlive(target)) return false;
  skillCast_->SetTarget(target);
  return true;
}

// The name is set before the cast, since ModuleSkillBase compares it while a spell is playing to
// decide whether another one joins in.
void SkillControllerBase::Cast(ISkill& skill, bool isManual) {
  idSkillCasting_ = skill.dataSkillCurrent().skillName;
  skill.CastingSkill(isManual);
}

// Only asks: it searches without SetTarget, so the skill keeps the target it has.
bool SkillControllerBase::SkillHasTarget() {
  if (!skillCast_) return false;
  return ExtensionSkill::SkillMatchTarget(AbleTarget().UnitTarget(), *skillCast_) ||
         ExtensionSkill::IsAlive(ExtensionSkill::GetTargetForSkill(*skillCast_, *clone_));
}

bool SkillControllerBase::IsAutoCast() const {
  const UnitTag side = clone_->UnitTag();
  if (side == UnitTag::Enemy) return true;
  return AutoActiveSkillController::Instance && AutoActiveSkillController::Instance->IsAutoSkill(side);
}

// In ModuleSkillBase cancelling changes the state alone. An animation that has already begun can
// still bring its effect through its handlers.
void SkillControllerBase::CutStateAllSkills() {
  for (const auto& skill : skills_) skill->SkillCancel();
}

void SkillControllerBase::SkillChangeCooldown() {
  for (const auto& skill : skills_)
    if (skill->dataSkillCurrent().isUseCooldownDuration) skill->CooldownChange();
}

// Reaches only the skills that are paced by attack speed; those with a cooldown of their own are
// not blinded.
void SkillControllerBase::BlindingSkill(bool isBlind) {
  for (const auto& skill : skills_)
    if (!skill->dataSkillCurrent().isUseCooldownDuration) skill->SetBlind(isBlind);
}

void SkillControllerBase::SetOverrideTargetToCastle(bool isSet, float duration) {
  if (isSet) {
    // With 4 s left, a second order of 6 s makes 4 + 3 = 7.
    targetCommandTime_ = targetCommandTime_ > 0 ? targetCommandTime_ + duration / 2 : duration;
  } else {
    targetCommandTime_ = 0;
  }
  isOverrideTargetToCastle_ = isSet;
}

RoutineHandle SkillControllerBase::ModuleSkillCallBack(std::shared_ptr<ISkill> skillCall) {
  // `moduleRoutine_` holds the routine started last, and that is the one UnitOnDisable stops.
  return moduleRoutine_ = StartRoutine(RunRoutineOf(std::move(skillCall)));
}

IAbleTarget& SkillControllerBase::AbleTarget() const { return *clone_->AbleTarget(); }

bool SkillControllerBase::IsUsable(ISkill& skill) const { return skill.IsReady() && !ExtensionSkill::IsSkillStopping(*this, skill); }

bool SkillControllerBase::IsBusy() const { return ExtensionSkill::IsSomeSkillWorking(skills_); }

bool SkillControllerBase::IsWithinReach(const ISkill& skill, StatsUnitController* target) const {
  if (!ExtensionSkill::IsAlive(target)) return true;
  const StatsUnitController& self = *clone_->StatsUnitController();
  const Vec2 position = self.Position();
  return ExtensionRangeAttackUnit::IsRange(position, target->GetTransformPos(position.y, self.dataUnit.unitStand),
                                           ExtensionRangeAttackUnit::GetAttackRange(self, skill.GetSkillRange()));
}
