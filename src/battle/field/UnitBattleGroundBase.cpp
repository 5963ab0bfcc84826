/*
 * Runs one life of a fighter, from BeginLife through the frame loop to its death and reward.
 * OnUpdate checks the target, looks for one when there is none, then moves, turns and attacks.
 * Damage comes in from outside through TakeDamaged or the UnitForce methods, and these meet in
 * CalcCurrentHPIncomeDMG and UnitDie. BeginLife has to come first, because it fetches the
 * neighbours that other methods use without a test.
 */
#include "battle/field/UnitBattleGroundBase.h"

#include "app/debug/Tester.h"
#include "app/helpers/Extension.h"
#include "app/helpers/ExtensionTime.h"
#include "app/helpers/IfPresent.h"
#include "app/helpers/JMath.h"
#include "app/settings/OptionTestPerformance.h"
#include "battle/Upstairs.h"
#include "battle/damage/DPSTest.h"
#include "battle/damage/DamageLogControl.h"
#include "battle/effects/DamageIndicator.h"
#include "battle/effects/HealthBarUnit.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/field/ModuleUnitMove.h"
#include "battle/figures/SkeletonAssetController.h"
#include "battle/figures/UnitAnimationController.h"
#include "battle/hud/FlyingCoins.h"
#include "battle/phases/BattleControllerBase.h"
#include "battle/phases/CheckGamePlayTools.h"
#include "battle/phases/GameState.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/units/IClone.h"
#include "definitions/formulas/FormulaCalculate.h"
#include "definitions/units/DataSkeletonAnimation.h"
#include "player/wallet/CurrencyStorages.h"
#include "skills/casting/ExtensionSkill.h"
#include "skills/status/ProcReceiver.h"

namespace {

constexpr float kLongestDeath = 3;

// The developers' tools count a hit on an enemy, and may keep it from hurting.
bool GetsPastTheTools(const DamageData& hit) {
  IfPresent(&DPSTest::DPS, hit);
  // Both tools count the hit before immunity is asked, so a hit on an immune enemy is still
  // recorded although it does no harm.
  if (CheckGamePlayTools::simulation && !CheckGamePlayTools::simulation->RecordHit(hit)) return false;
  return !Tester::Instance || !Tester::Instance->isEnemyImmune;
}

}  // namespace

// Health and unitState are renewed here, but stats_->isDie is left alone, and while that is set
// IsUnitDieCheck still calls the unit dead.
void UnitBattleGroundBase::BeginLife(IClone& clone, SpecialMove specialMove) {
  MyClone = &clone;
  // Looked up in the first life only. An object that comes back from the pool still has the same
  // neighbours.
  if (!stats_) {
    stats_ = clone.StatsUnitController();
    procReceiver_ = clone.ProcReceiver();
    healthBar_ = object().Get<::HealthBarUnit>();
    moduleUnitMove_ = object().Get<::ModuleUnitMove>();
  }
  // What is left of the last life would otherwise reach into this one.
  StopAllRoutines();
  unitEnemy_ = nullptr;
  isStart = isTurned_ = isImmuneDamage = false;
  unitState = UnitState::Init;
  DieCounting = kLongestDeath;
  currentHealth = MaxHP();
  hitsTaken = 0;
  spared_ = 0;
  moduleUnitMove_->SetModuleUnitMove(*this, dataUnit(), specialMove);
  // isTurned_ has just become false, and OnUpdate turns the figure only when that flag changes, so
  // the figure has to start unturned as well.
  SkeletonAssetController()->FlipSkeleton(false);
  FlipUnitSetting();
  // Has to come after StopAllRoutines, which would cancel it and leave isStart false, so that the
  // unit never acted.
  StartRoutine(InitRoutine());
}

Routine UnitBattleGroundBase::InitRoutine() {
  co_await EndOfFrame();
  isStart = true;
}

void UnitBattleGroundBase::FlipUnitSetting() {
  ::SkeletonAssetController& skeleton = *SkeletonAssetController();
  // GetInverseFlip reverses the present starting direction instead of naming one, so two calls in
  // a row without a reset would cancel out.
  if (unitTag() == UnitTag::Enemy && skeleton.dataSkeletonAnimation && skeleton.dataSkeletonAnimation->isTurnRight)
    skeleton.InitFlip(skeleton.GetInverseFlip());
}

void UnitBattleGroundBase::OnUpdate() {
  if (!MyClone || !GameState::IsPlaying()) return;
  // The countdown runs only while the unit counts as dead and the game is playing. Once it reaches
  // 0, ForceDieReTurnToPool is called in each frame that still gets here.
  if (IsUnitDieCheck()) {
    DieCounting -= Time::Delta();
    if (DieCounting <= 0) ForceDieReTurnToPool();
    return;
  }
  if (!isStart) return;

  CheckUnitTarget();
  // A frame that has to choose a target does nothing else. The walk towards it begins in the next
  // one.
  if (!unitEnemy_) {
    LookUnitTarget();
    return;
  }
  moduleUnitMove_->Move(unitEnemy_->GetTransformPos(object().Position().y, dataUnit().unitStand));
  // The reference may have gone empty during the move, so it is tested again before use.
  if (!unitEnemy_) return;
  const bool isTurned = FormulaCalculate::IsFlipDirection(object().Position(), unitEnemy_->Position(), unitTag());
  if (std::exchange(isTurned_, isTurned) != isTurned) SkeletonAssetController()->FlipSkeleton(isTurned);
  if (!unitEnemy_->IsUnitDie()) AttackMethod();
}

void UnitBattleGroundBase::AttackMethod() {
  if (ExtensionTime::IsSkipFrame(2) || !unitEnemy_) return;
  // A target that has come over to this side is let go instead of struck, and OnUpdate looks for
  // another in the next frame.
  if (unitEnemy_->unitTag == unitTag()) return RemoveRefUnitTarget();
  unitState = UnitState::AttackUnit;
  SkillController()->UseSkill();
}

// A target that is not alive clears the old one instead of leaving it in place.
void UnitBattleGroundBase::SetUnitTarget(::StatsUnitController* target) { unitEnemy_ = ExtensionSkill::IsAlive(target) ? target : nullptr; }

void UnitBattleGroundBase::CheckUnitTarget() {
  if (IsUnitDieCheck()) return;
  if (!unitEnemy_ || unitEnemy_->IsUnitDie() || unitEnemy_->unitTag == unitTag()) RemoveRefUnitTarget();
}

void UnitBattleGroundBase::RemoveRefUnitTarget() {
  moduleUnitMove_->StopMove = false;
  unitEnemy_ = nullptr;
}

StatsUnitController* UnitBattleGroundBase::LookUnitTarget() {
  if (IsUnitDieCheck()) return nullptr;
  const bool wantsTheCastle = ExtensionSkill::IsFocusAttackCastleFirst(SkillController());
  SetUnitTarget(wantsTheCastle ? CollectDataAllUnit::Instance->GetEnemyCastle(unitTag()) : SeekTarget());
  if (!SkillController()->IsOverrideTargetToCastle()) UnitAnimationController()->AnimationIdle();
  // The result can be null while unitEnemy_ is set: a choice from the unit's own side is stored
  // but not returned, and the next CheckUnitTarget drops it.
  return unitEnemy_ && unitEnemy_->unitTag != unitTag() ? unitEnemy_.Get() : nullptr;
}

UnitTag UnitBattleGroundBase::unitTag() const { return stats_ ? stats_->unitTag : UnitTag::None; }

float UnitBattleGroundBase::MaxHP() const { return stats_->GetStatOnBattle(ModifyStatsType::HP); }

bool UnitBattleGroundBase::IsUnitDieCheck() const {
  // The tag is tested first because it is None as long as stats_ is null, which keeps the next
  // test from reading through a null pointer.
  return unitTag() == UnitTag::None || stats_->isDie || currentHealth <= 0 || unitState == UnitState::Die ||
         unitState == UnitState::InPool || !object().IsActiveInHierarchy();
}

void UnitBattleGroundBase::TakeDamaged(DamageData& damageData, bool isShowIndicate) {
  if (isImmuneDamage || IsUnitDieCheck()) return;
  if (unitTag() == UnitTag::Enemy && !GetsPastTheTools(damageData)) return;

  // It changes when the blow charms a unit or kills a leader, but the blow still counts against the side that was struck.
  const UnitTag side = unitTag();
  // Goes before the damage is worked out, so whatever a status effect changes on this unit can
  // already count for the same hit.
  procReceiver_->AddProc(damageData);
  const auto [sent, isCri] = FormulaCalculate::FinalDMGIncome(damageData, *this);
  const int damage = LoseHealth(sent);
  ++hitsTaken;
  if (damage > 0) SkeletonAssetController()->ShowHit();
  if (isShowIndicate) ShowDamageIndicator({damage, isCri, damageData.damageNote});
  // One of the hit's own status effects may have been quicker.
  if (currentHealth <= 0 && unitState != UnitState::Die) UnitDie(true);

  // The caller's own data is overwritten, so the listeners below see the rounded damage. It is not
  // capped by the health that was left: 50 points against 30 health are reported as 50.
  damageData.damage_value = static_cast<float>(damage);
  procReceiver_->OnHitTaken(damageData);
  Upstairs::UnitHit(damage, side);
  if (CheckGamePlayTools::IsBattleResult_1()) BattleControllerBase::instance->AddDamageData(damageData, ReceiverID());
  IfPresent(&DamageLogControl::AddDamageData, damageData.owner_tag, damageData.name_owner, damage, dataUnit().unitName);
}

const std::string& UnitBattleGroundBase::ReceiverID() const { return dataUnit().unitID; }

// Does not ask isImmuneDamage, so it also hurts a unit that TakeDamaged would spare.
void UnitBattleGroundBase::UnitForceDamaged(float value, bool killByUnit) {
  if (IsUnitDieCheck()) return;
  ShowDamageIndicator({LoseHealth(value)});
  if (currentHealth <= 0) UnitDie(killByUnit);
}

void UnitBattleGroundBase::UnitForcePercentDamaged(float percent, bool killByUnit) {
  if (IsUnitDieCheck() || dataUnit().isUndead) return;
  // With 200 health, 25 percent takes 50, and the same again takes 37.5, which LoseHealth rounds
  // to 38.
  UnitForceDamaged(currentHealth * percent / 100, killByUnit);
}

void UnitBattleGroundBase::UnitForceDie(bool killByUnit) {
  if (IsUnitDieCheck()) return;
  // Takes exactly what is left, past the rounding in LoseHealth, and shows no number.
  CalcCurrentHPIncomeDMG(currentHealth);
  UnitDie(killByUnit);
}

// Three hits of 2.4 show how the remainder travels: the first takes 2 and keeps 0.4, the second
// makes 2.8, takes 3 and keeps -0.2, the third makes 2.2 and takes 2. That is 7 points for 7.2 of
// damage.
int UnitBattleGroundBase::LoseHealth(float damage) {
  damage += spared_;
  const float lost = std::rint(damage);
  spared_ = damage - lost;
  CalcCurrentHPIncomeDMG(lost);
  return JMath::JRoundToInt(lost);
}

void UnitBattleGroundBase::CalcCurrentHPIncomeDMG(float dmg) {
  // A negative amount heals, but not past the maximum: 90 of 100 health with -30 gives 100.
  currentHealth = std::max(std::min(currentHealth - dmg, MaxHP()), 0.f);
  UpdateUIHealthBar();
}

// Has no test of its own against a second call, which would pay and count the death again, so
// callers must ask first. The dead marks are set before anything else, so whatever the later steps
// set off already finds the unit dead.
void UnitBattleGroundBase::UnitDie(bool isKilled) {
  stats_->isDie = true;
  stats_->lastPostDie = object().Position();
  unitState = UnitState::Die;
  dieTime = Time::Now();
  UnitAnimationController()->AnimationDie();
  if (isKilled) PayReward();
  if (CheckGamePlayTools::IsBattleResult_1())
    BattleControllerBase::instance->AddSummonedDieTime({dataUnit().unitID, dieTime - spawnTime, startHp}, unitTag());
  CollectDataAllUnit::Instance->AddUnitSummonDie(unitTag(), *stats_);
}

void UnitBattleGroundBase::PayReward() {
  Upstairs::UnitKilled(dataUnit().unitID);
  // The kill is reported for either side, but coins, experience and loot come only from enemies
  // and not in PVPMode.
  if (unitTag() != UnitTag::Enemy || Extension::IsCurrentBattleMode(BattleMode::PVPMode)) return;
  CurrencyStorages::Instance->AddCoin(unitCoin, Gain::Loot);
  if (unitCoin > 0) IfPresent(&FlyingCoins::Spill, object().Position(), dataUnit().unitGenre == UnitGenre::Boss ? 12 : 3);
  CurrencyStorages::Instance->AddCurrency(CostType::Exp, Saturate<int64_t>(unitEXP), Gain::Loot);
  Upstairs::DropLoot(dataUnit().unitGenre, object().Position());
}

float UnitBattleGroundBase::DieAnimationTime() const { return UnitAnimationController()->GetTimeAnimation(UnitAnimationController()->die); }

void UnitBattleGroundBase::InitHealthBar(bool isOpen) { healthBar_->InitHealthBar(*this, isOpen); }

void UnitBattleGroundBase::UpdateUIHealthBar() { healthBar_->UpdateBarPercent(FormulaCalculate::GetPercentage(currentHealth, MaxHP())); }

void UnitBattleGroundBase::ShowDamageIndicator(const InfoDamageIndicate& info) {
  if (OptionTestPerformance::IsOn(&OptionTestPerformance::isCloseDamageNumber_6) || (info.Damage != 0 && !info.Note.empty())) return;
  if (DamageIndicator::Instance) DamageIndicator::Instance->DamageIndicate(info, object());
}
