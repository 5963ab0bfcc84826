/*
 * Carries a skill from the decision to cast through animation, cooldown and payment to its effect.
 * CastingSkill leads through SkillStart to AnimationSkill, which runs the effect at once or hangs
 * it on the animation's event, and then to SkillUsed, which starts the cooldown and pays. Here
 * every effect passes through Execute, which notes that it has happened. CostCheck has to come
 * before a cast, because Pay charges the price that it worked out last.
 */
#include "skills/casting/ModuleSkillBase.h"

#include <algorithm>
#include <cmath>

#include "app/helpers/Extension.h"
#include "app/helpers/JDebug.h"
#include "app/helpers/JMath.h"
#include "app/sound/SoundControl.h"
#include "battle/Upstairs.h"
#include "battle/damage/AttackAnalyze.h"
#include "battle/figures/UnitAnimationController.h"
#include "battle/phases/GameState.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/stats/UnitCalcStats.h"
#include "battle/stats/UpgradeStatUnit.h"
#include "battle/units/EquipmentController.h"
#include "battle/units/IClone.h"
#include "definitions/abilities/DataAbility.h"
#include "definitions/formulas/FormulaCalculate.h"
#include "definitions/formulas/FormulaUnitStats.h"
#include "engine/figures/AnimationState.h"
#include "player/wallet/CurrencyStorages.h"
#include "skills/buffs/ModuleBuffData.h"
#include "skills/casting/ExtensionSkill.h"

namespace {

constexpr std::string_view kEventAttack = "attack";
constexpr std::string_view kEventCasting = "spell";

bool IsPVP() { return Extension::IsCurrentBattleMode(BattleMode::PVPMode); }

// Never less than a quarter of the base. A base of 10 with mult -0.2 and flat -1 gives 10 * 0.8 -
// 1 = 7; with mult -0.9 and no flat it would be 1 and is raised to 2.5.
float ReducedCooldown(float coolDownBase, Stats2Chanel stat) {
  constexpr float kLeastShare = 0.25f;
  return std::max(coolDownBase * (stat.mult + 1) + stat.flat, kLeastShare * coolDownBase);
}

}  // namespace

// The item counts after that lower bound, so it can push the wait below a quarter of the base. A
// sum of 0 or less becomes 1 second.
float CooldownSeconds(float coolDownBase, Stats2Chanel stat, float fromItem) {
  const float wait = ReducedCooldown(coolDownBase, stat) + fromItem;
  return wait > 0 ? wait : 1;
}

float AttackIntervalSeconds(float attackSpeedBase, Stats2Chanel stat) {
  constexpr float kMostPerSecond = 50;
  const float wait = FormulaCalculate::ConvertTimesToSec(std::min(attackSpeedBase * (stat.mult + 1) + stat.flat, kMostPerSecond));
  return wait > 0 ? wait : 0.25f;
}

// `ability_` is a reference, so the ability must outlive the skill. `equipment_` may be null,
// which WornAbility allows for.
ModuleSkillBase::ModuleSkillBase(const DataAbility& ability, IClone& clone, int sort)
    : ability_(ability), data_(ability.GetData()), clone_(&clone), equipment_(clone.object().Get<EquipmentController>()), sort_(sort) {}

void ModuleSkillBase::SetMyController(ISkillControl* controller) { controller_ = controller; }

StatsUnitController* ModuleSkillBase::statsUnitController() const { return clone_ ? clone_->StatsUnitController() : nullptr; }

void ModuleSkillBase::Init() {
  state_ = StateSkill::Init;
  isBlind_ = false;
  isUnpaid_ = false;
  cooldownLeft_ = ExtensionSkill::IsInitialCooldown(*this) ? CooldownTime() : 0;
  currentSkillCost_ = skillCost_ = FormulaUnitStats::GetSkillCostOnLevel(data_.costBase, clone_->UpgradeStatUnit()->myLevel);
  // Effects that others have added are dropped along with the record of their givers, so they must
  // be added again after Init.
  currentProc_ = data_.listDataProc;
  procGivers_.clear();
  skillRange_ = {data_.skillRange, 0};
}

// --- The cast

void ModuleSkillBase::CastingSkill(bool /*isManualActiveSkill*/) {
  if (!GameState::IsPlaying()) return SkillCancel();
  state_ = StateSkill::SkillStart;
  // Until SkillUsed clears this, IsReady is false and Cooldown stands still, so a kind of skill
  // that puts off SkillUsed cannot be started twice by way of IsReady.
  isUnpaid_ = true;
  SkillStart();
}

void ModuleSkillBase::SkillStart() {
  if (AnimationSkill()) SkillUsed();
}

bool ModuleSkillBase::AnimationSkill() {
  if (!clone_->object().IsActiveInHierarchy() || statsUnitController()->IsUnitDie()) return false;

  const UnitAnimationController* animation = clone_->UnitAnimationController();
  if (!animation || !animation->MainTrackEntry) {
    AnimationExecute();
    return true;
  }

  const std::string_view playing = animation->MainTrackEntry->AnimationName();
  // Being at ease goes first: where a figure's attack or spell shares its name with idle or walk,
  // the unit counts as free.
  const bool isAtEase = playing == animation->idle || playing == animation->walk;
  const Animation wanted = ability_.animationSkill;
  const bool isStriking = !isAtEase && (playing == animation->casting || playing == animation->attack);
  if (isStriking && wanted != Animation::Casting && wanted != Animation::Attack) {
    // It needs no animation, and its cooldown starts either way.
    Execute();
  } else if (!isAtEase && playing == animation->casting) {
    // Nothing cuts into a spell: another spell joins it, and an attack is lost.
    if (wanted == Animation::Casting && controller_->idSkillCasting() != data_.skillName) Execute();
    // The effect is lost, but the method still returns true, so SkillUsed starts the cooldown.
    if (wanted == Animation::Attack) state_ = StateSkill::End;
  } else if (!isAtEase && playing == animation->attack) {
    // A spell cuts into a swing. Another attack joins it, so a unit may strike faster than its figure moves.
    if (wanted == Animation::Attack) Execute();
    if (wanted == Animation::Casting) {
      // This ends the state of all the unit's skills, this one included, so it must come before
      // AnimationExecute sets Working.
      controller_->CutStateAllSkills();
      AnimationExecute();
    }
  } else {
    if (data_.abilityType == AbilityType::ActiveAbility) controller_->CutStateAllSkills();
    AnimationExecute();
  }
  return true;
}

void ModuleSkillBase::AnimationExecute() {
  isSkillOut_ = false;
  state_ = StateSkill::Working;

  UnitAnimationController* animation = clone_->UnitAnimationController();
  const Animation wanted = animation && animation->IsAnimationOn() ? ability_.animationSkill : Animation::None;
  if (wanted == Animation::Casting && animation->AnimationCasting()) {
    animation->MainTrackEntry->OnEvent.Add(this, &ModuleSkillBase::OnAnimationEvent);
    animation->MainTrackEntry->OnInterrupt.Add(this, &ModuleSkillBase::CheckSkillOut);
  } else if (wanted == Animation::Attack && animation->AnimationAttackWithPriority(sort_)) {
    // An attack hangs on its event alone. If the swing is interrupted before that, the hit is
    // lost, since CheckSkillOut is attached only for spells.
    animation->MainTrackEntry->OnEvent.Add(this, &ModuleSkillBase::OnAnimationEvent);
  } else {
    // An animation that could not be started also ends up here, so its effect comes at once
    // instead of waiting for an event.
    if (wanted == Animation::Idle) animation->AnimationIdle();
    Execute();
  }
}

void ModuleSkillBase::OnAnimationEvent(TrackEntry& /*entry*/, const std::string& name) {
  if (name != kEventAttack && name != kEventCasting) return;
  // SkillUsed has already set End in the frame of the start, so the effect needs Working again.
  // Each matching event runs the effect, so an animation with two of them strikes twice.
  state_ = StateSkill::Working;
  Execute();
}

// A spell has been paid for, so it takes effect even when its animation is cut short.
void ModuleSkillBase::CheckSkillOut(TrackEntry& /*entry*/) {
  if (isSkillOut_) return;
  JDebug::SetMessage(fmt::format("CheckSkillOut {} / {} / {}", clone_->datatypeUnit.unitName, data_.skillName, data_.skillID));
  Execute();
}

// The flag is set before the effect, so that an interrupt raised by the effect itself does not
// make CheckSkillOut run it again.
void ModuleSkillBase::Execute() {
  isSkillOut_ = true;
  SkillExecute();
}

void ModuleSkillBase::SkillUsed() {
  if (std::exchange(isResetCooldown_, false)) {
    cooldownLeft_ = 0;
  } else {
    // A remainder below 0 shortens the new wait: 1 s after -0.02 becomes 0.98. One above 0, from a
    // cast before the wait was over, is dropped.
    cooldownLeft_ = CooldownTime() + std::min(cooldownLeft_, 0.f);
    Pay();
  }
  isUnpaid_ = false;
  state_ = StateSkill::End;
  if (AttackAnalyze::Instance && data_.abilityType != AbilityType::ActiveAbility) AttackAnalyze::Instance->Attack(clone_->UnitTag());
}

// The skill must already be held by a shared_ptr and have its controller, so this cannot be called
// from a constructor.
RoutineHandle ModuleSkillBase::StartMyRoutine() { return controller_->ModuleSkillCallBack(shared_from_this()); }

void ModuleSkillBase::PlayAbilitySound() const {
  if (SoundControl::Instance) SoundControl::Instance->PlayAbilitySound(data_.abilitySound);
}

void ModuleSkillBase::ExecuteBuffOnAttack() const {
  if (data_.isTrickBuffOnAttack && ability_.IsBuffSkill()) ModuleBuffData{data_.dataTypeBuffAndDebuff}.Execute(statsUnitController());
}

const ItemAbility* ModuleSkillBase::WornAbility(ItemAbilityName kind) const {
  return equipment_ && clone_->UnitTag() != UnitTag::Enemy ? equipment_->CheckAbilityItem(kind) : nullptr;
}

// --- Cooldown and cost

void ModuleSkillBase::SetCooldownTimeLeft(float seconds) { cooldownLeft_ = std::max(seconds, 0.f); }

float ModuleSkillBase::CooldownTime() const {
  if (!data_.isUseCooldownDuration) return AttackIntervalSeconds(data_.attackSpeedBase, LastingStat(ModifyStatsType::AttackSpeed));
  const ItemAbility* item = WornAbility(ItemAbilityName::Cooldown);
  return CooldownSeconds(data_.coolDownBase, LastingStat(ModifyStatsType::Cooldown), item ? item->abilityPower : 0);
}

Stats2Chanel ModuleSkillBase::LastingStat(ModifyStatsType type) const {
  return UnitCalcStats::FindStatOption(clone_->StatsUnitController()->stats, type);
}

// CostCheck does more than answer: it also refreshes the price that Pay will charge.
bool ModuleSkillBase::IsReady() { return cooldownLeft_ <= 0 && !isUnpaid_ && IsIdle() && CostCheck(); }

// The last step may pass 0: with 0.01 s left, a frame of 0.03 leaves -0.02, which SkillUsed takes
// off the next wait.
void ModuleSkillBase::Cooldown() {
  if (cooldownLeft_ <= 0 || isUnpaid_ || !GameState::IsPlaying() || statsUnitController()->IsUnitDie()) return;
  cooldownLeft_ -= Time::Delta();
}

// Takes the whole present reduction off the time left, on every call. With a base of 10 cut to 8,
// 5 s left become 3; a base stretched to 12 adds 2 s instead. The item's share is not counted.
void ModuleSkillBase::CooldownChange() {
  const float reduction = data_.coolDownBase - ReducedCooldown(data_.coolDownBase, LastingStat(ModifyStatsType::Cooldown));
  SetCooldownTimeLeft(cooldownLeft_ - reduction);
}

bool ModuleSkillBase::IsFree() const { return data_.costType == CostType::None || (clone_->UnitTag() != UnitTag::Player && !IsPVP()); }

bool ModuleSkillBase::CostCheck() {
  if (IsFree()) return true;
  currentSkillCost_ = statsUnitController()->GetStatOnBattle(ModifyStatsType::SkillCost, {skillCost_, costMultiply_});
  if (IsPVP()) return Upstairs::IsPVPManaEnough(clone_->UnitTag(), JMath::JRoundToInt(currentSkillCost_));
  // The price is rounded when it is paid, and a payment that fails would make the cast free.
  return CurrencyStorages::Instance->CheckEnoughCurrency(data_.costType, std::max(currentSkillCost_, std::rint(currentSkillCost_)));
}

void ModuleSkillBase::Pay() const {
  if (IsFree()) return;
  const int price = JMath::JRoundToInt(currentSkillCost_);
  if (IsPVP()) return Upstairs::PayPVPMana(clone_->UnitTag(), price);
  CurrencyStorages::Instance->PayCostCurrency(data_.costType, price);
}

// --- Target and status effects

void ModuleSkillBase::SetTarget(StatsUnitController* target) {
  // A target that is missing, dead or on the caster's own side is refused: the former target
  // stays, and the state goes to End.
  if (ExtensionSkill::IsAlive(target) && target->unitTag != clone_->UnitTag()) {
    target_ = target;
  } else {
    state_ = StateSkill::End;
  }
}

StatsUnitController* ModuleSkillBase::IsSetTargetMatchSkill() {
  StatsUnitController* target = ExtensionSkill::GetTargetForSkill(*this, *clone_);
  SetTarget(target);
  return target;
}

// An effect is added only if no equal one is there, and only then is its giver recorded. So
// removal by a giver whose effect was already in the skill's own data leaves that one alone. To
// remove an effect, pass the same object with its value unchanged: the giver is found by address,
// the effect by value.
void ModuleSkillBase::ModifySkillProc(const DataTypeProc& proc, bool isAdd) {
  if (!isAdd) {
    if (std::erase(procGivers_, &proc) > 0) std::erase(currentProc_, proc);
  } else if (std::ranges::count(currentProc_, proc) == 0) {
    currentProc_.push_back(proc);
    procGivers_.push_back(&proc);
  }
}
