#include "bosses/unit/BossUnit.h"

#include <algorithm>
#include <utility>

#include "app/helpers/ExtensionTime.h"
#include "app/helpers/IfPresent.h"
#include "app/helpers/JMath.h"
#include "app/panels/UIPanelController.h"
#include "app/sound/SoundControl.h"
#include "battle/castle/CastleCollecterController.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/field/ModuleUnitMove.h"
#include "battle/figures/UnitAnimationController.h"
#include "battle/phases/GameState.h"
#include "battle/waves/T_WaveControl.h"
#include "bosses/screens/UIHpGageWorldBoss.h"
#include "bosses/unit/BossPattern.h"
#include "bosses/unit/CloneDataBossUnit.h"
#include "bosses/unit/StatUnitBossController.h"
#include "definitions/bosses/DataWorldBoss.h"
#include "definitions/formulas/FormulaCalculate.h"
#include "engine/figures/SkeletonAnimation.h"
#include "skills/casting/ExtensionSkill.h"

namespace {

bool HasCastleFallen() { return CastleCollecterController::Instance->IsPlayerCastleLost(); }

UIHpGageWorldBoss* Gauge() { return UIPanelController::Instance ? UIPanelController::Instance->hpGageWorldBoss.Get() : nullptr; }

}  // namespace

CloneDataBossUnit& BossUnit::Boss() const { return static_cast<CloneDataBossUnit&>(*MyClone); }

BossPattern& BossUnit::Pattern() const { return *Boss().BossPattern; }

const DataTypeSummonUnit& BossUnit::dataUnit() const {
  return static_cast<const StatUnitBossController&>(*StatsUnitController()).dataTypeSummonUnit;
}

float BossUnit::PercentCurrentHP() const { return FormulaCalculate::GetPercentage(currentHealth, MaxHP()); }

void BossUnit::Init(IClone& clone) {
  BeginLife(clone, SpecialMove::Normal);
  startHp = currentHealth;
  spawnTime = Time::Now();
  UnitAnimationController()->Init();
  GameState& phases = *GameState::Instance;
  for (Event<>* end : {&phases.LosePhase, &phases.VictoryPhase}) end->Add(this, &BossUnit::LeaveWithTheBattle);
}

TrackEntryPtr BossUnit::Perform(const std::string& animation, bool loop) {
  ::UnitAnimationController& figure = *UnitAnimationController();
  const TrackEntryPtr before = figure.MainTrackEntry;
  figure.ForceAnimation(animation, loop);
  return figure.MainTrackEntry != before ? figure.MainTrackEntry : nullptr;
}

void BossUnit::OnUpdate() {
  if (!MyClone || HasCastleFallen()) return;
  Pattern().CheckTriggerTime();
  if (IsUnitDieCheck() || !isStart) return;

  ::ModuleUnitMove& legs = *ModuleUnitMove();
  if (!legs.isRange && !Pattern().isAttacking && std::exchange(isHalted_, false)) legs.StopMoveBySkill(false, false);
  if (!Approach()) return;
  legs.StopMoveBySkill(true, false);
  isHalted_ = true;
  AttackMethod();
}

bool BossUnit::Approach() {
  CheckUnitTarget();
  if (!UnitTarget() && !LookUnitTarget()) return false;
  ModuleUnitMove()->Move(UnitTarget()->GetTransformPos(object().Position().y, dataUnit().unitStand));
  return ModuleUnitMove()->isRange && UnitTarget();
}

void BossUnit::AttackMethod() {
  if (ExtensionTime::IsSkipFrame(2)) return;
  unitState = UnitState::AttackUnit;
  Pattern().ExecutePatternAttack(UnitTarget());
}

// Unlike the small fry it does not stop to think: that would cut into the blow that has just killed its last target.
StatsUnitController* BossUnit::LookUnitTarget() {
  if (IsUnitDieCheck()) return nullptr;
  ::StatsUnitController* found = ExtensionSkill::IsFocusAttackCastleFirst(SkillController()) ? nullptr : SeekTarget();
  SetUnitTarget(found ? found : CollectDataAllUnit::Instance->GetEnemyCastle(unitTag()));
  return UnitTarget();
}

void BossUnit::TakeDamaged(DamageData& damageData, bool isShowIndicate) {
  if (HasCastleFallen()) return;
  UnitBattleGroundBase::TakeDamaged(damageData, isShowIndicate);
  Pattern().CheckHitTrigger(hitsTaken);
  Pattern().CheckTriggerHp(PercentCurrentHP());
}

void BossUnit::UnitDie(bool isKilled) {
  UnitBattleGroundBase::UnitDie(isKilled);
  if (!GameState::IsPlaying()) return;
  IfPresent(&SoundControl::EndMusic);
  IfPresent(&SoundControl::PlayJingle, Boss().definition.deathSound);
  Pattern().CheckDieVFX();
  StartRoutine(KillMyUnits());
  StartRoutine(EndBattleAfterDying());
}

Routine BossUnit::KillMyUnits() {
  const UnitList team = CollectDataAllUnit::Instance->GetMyListAliveSummoned(unitTag());
  const std::vector<Ref<::StatsUnitController>> helpers(team.rbegin(), team.rend());
  for (::StatsUnitController* helper : helpers) {
    if (!helper || helper->unitTag != unitTag() || helper->dataUnit.unitID == dataUnit().unitID) continue;
    helper->takeDamaged()->UnitForceDie(false);
    co_await EndOfFrame();
  }
}

Routine BossUnit::EndBattleAfterDying() {
  if (UnitAnimationController()->currentState == CharacterState::Die) co_await Seconds(DieAnimationTime());
  T_WaveControl::instance->EndBattle();
  // Its object stays on, for the helpers that have yet to fall.
  UnitAnimationController()->skeletonAnimation->SetEnabled(false);
}

// The cave goes the moment that the battle is settled or left, and its master must not be left standing in the meadow.
void BossUnit::LeaveWithTheBattle() {
  UnitForceDie(false);
  object().SetActive(false);
}

void BossUnit::InitHealthBar(bool /*isOpen*/) {
  if (UIHpGageWorldBoss* gauge = Gauge()) gauge->Init(Boss().definition, JMath::JRoundToInt(MaxHP()));
  UnitBattleGroundBase::InitHealthBar(false);
}

// A boss with a sliver of health left is not at 0 yet.
void BossUnit::UpdateUIHealthBar() {
  const int shown = currentHealth > 0 ? std::max(JMath::JRoundToInt(currentHealth), 1) : 0;
  if (UIHpGageWorldBoss* gauge = Gauge()) gauge->UpdateHpGage(shown, JMath::JRoundToInt(MaxHP()));
}
