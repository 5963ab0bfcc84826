#include "bosses/unit/BossPattern.h"

#include <utility>

#include "app/helpers/Extension.h"
#include "app/helpers/JDebug.h"
#include "battle/field/ModuleUnitMove.h"
#include "battle/figures/UnitAnimationController.h"
#include "battle/stats/StatsUnitController.h"
#include "bosses/skills/BossSkillController.h"
#include "bosses/unit/BossUnit.h"
#include "bosses/unit/CloneDataBossUnit.h"
#include "definitions/bosses/DataWorldBoss.h"
#include "skills/casting/ExtensionSkill.h"

BossPattern::BossPattern(const DataWorldBoss& definition) : patternBoss(definition.patternBoss), sequentRate(definition.sequentRate) {}

void BossPattern::Init(CloneDataBossUnit& boss) {
  boss_ = &boss;
  tricked = Time::Now();
  Begin();
}

void BossPattern::Begin() {
  if (patternBoss.empty()) return SetAbilities({});
  patternBoss.front().isTriggered = true;
  SetAbilities(patternBoss.front().abilityUnit);
}

void BossPattern::SetAbilities(Abilities abilities) {
  std::erase(abilities, nullptr);
  currentAbility = std::move(abilities);
  boss_->InitSkillController({currentAbility.begin(), currentAbility.end()});
  // Before its first step it has no legs to tell.
  if (::ModuleUnitMove* legs = boss_->BossUnit().ModuleUnitMove()) legs->attackRange = GetRangeSkill();
}

float BossPattern::GetRangeSkill() const {
  constexpr float kWithoutAbility = 6;
  return currentAbility.empty() ? kWithoutAbility : ExtensionSkill::GetLeastRangeSkill(boss_->BossSkillController().MySkills());
}

// --- Rounds

void BossPattern::ExecutePatternAttack(StatsUnitController* target) {
  if (isAttacking || !IsFreeForSetPiece() || boss_->BossSkillController().skillOrderModule.IsCasting()) return;
  heldRoutine.Stop();
  heldRoutine = StartRoutine(RunPattern(target));
}

Routine BossPattern::RunPattern(Ref<StatsUnitController> target) {
  const DataBossAbility* ability = SkillSelect();
  if (!ability) co_return;
  isSuccessRoundOfPattern = false;
  isAttacking = true;
  JDebug::SetMessage(" RunPattern : " + ability->skillID);
  boss_->BossSkillController().ExecuteSkillID(*ability, CastPriority::Normal, target);
  co_await Rest();
  isSuccessRoundOfPattern = true;
  ++countAttack;
}

Routine BossPattern::Rest() { co_await Seconds(sequentRate); }

const DataBossAbility* BossPattern::SkillSelect() { return Extension::WeightSelect(currentAbility); }

void BossPattern::SkillControlCallback(const ISkill& skillCall) {
  isAttacking = isChangingState = isHPTrigger = false;
  JDebug::SetMessage("END ==> : " + skillCall.dataSkillCurrent().skillID);
  CheckSkillVFX(skillCall.dataSkillCurrent().skillID, false);
}

void BossPattern::CancelCoroutine() {
  isAttacking = isChangingState = false;
  isSuccessRoundOfPattern = true;
  heldRoutine.Stop();
}

// --- Triggers

std::vector<const PatternBoss*> BossPattern::Fire(EventOnUnit trigger, float value) {
  std::vector<const PatternBoss*> fired;
  for (PatternBoss& pattern : patternBoss) {
    const bool isReached = trigger == EventOnUnit::HpTrigger ? value <= pattern.eventValue : value >= pattern.eventValue;
    if (pattern.whenUnit == trigger && isReached && !std::exchange(pattern.isTriggered, true)) fired.push_back(&pattern);
  }
  if (!fired.empty()) JDebug::SetMessage(trigger == EventOnUnit::HpTrigger ? "TriggerHp" : "HitTrigger");
  return fired;
}

void BossPattern::CheckTriggerHp(float perCurrentHP) {
  for (const PatternBoss* pattern : Fire(EventOnUnit::HpTrigger, perCurrentHP)) ChangePattern(*pattern);
}

void BossPattern::CheckHitTrigger(int hit) {
  for (const PatternBoss* pattern : Fire(EventOnUnit::HitTrigger, static_cast<float>(hit))) ChangePattern(*pattern);
}

void BossPattern::ChangePattern(const PatternBoss& pattern) {
  CancelCoroutine();
  SetAbilities(pattern.abilityUnit);
  if (IsDead()) return;
  boss_->BossUnit().Perform(boss_->UnitAnimationController()->idle, /*loop=*/true);
  HoldStill(false);
}

// --- Set pieces

bool BossPattern::IsFreeForSetPiece() const { return !IsDead() && !isChangingState && isSuccessRoundOfPattern; }

void BossPattern::BeginSetPiece() {
  isAttacking = isChangingState = true;
  heldRoutine.Stop();
  HoldStill(true);
}

void BossPattern::RunSkill(const DataBossAbility* ability, CastPriority priority) {
  if (!ability) return CancelCoroutine();
  JDebug::SetMessage(fmt::format("RunSkill interrupt {} - {}", ability->skillName, priority));
  boss_->BossSkillController().ExecuteSkillID(*ability, priority, boss_->BossUnit().UnitTarget());
}

Tween BossPattern::Retreat(const std::string& animation, float x) {
  boss_->BossUnit().Perform(animation);
  return Tween::MoveX(object(), x, 1).SetEase(Ease::InCirc);
}

bool BossPattern::IsDead() const { return boss_->BossUnit().IsUnitDieCheck(); }

void BossPattern::HoldStill(bool isHeld) const { boss_->BossUnit().ModuleUnitMove()->StopMoveBySkill(isHeld, false); }
