#include "battle/units/CloneBase.h"

#include "app/helpers/Extension.h"
#include "battle/Upstairs.h"
#include "battle/effects/HealthBarUnit.h"
#include "battle/effects/UICooldownBarUnit.h"
#include "battle/field/UnitContracts.h"
#include "battle/figures/SkeletonAssetController.h"
#include "battle/figures/UnitAnimationController.h"
#include "battle/stats/ModifyStats.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/stats/UpgradeStatUnit.h"
#include "battle/units/EquipmentController.h"
#include "definitions/units/DataSkeletonAnimation.h"
#include "player/units/PlayerContainer.h"
#include "skills/buffs/UnitBuffReceiver.h"
#include "skills/casting/ISkillControl.h"
#include "skills/status/ProcReceiver.h"

void CloneBase::UnitOnDisable() {
  OnUnitDie();
  if (UnitAnimationController()) UnitAnimationController()->ClearModule();
}

void CloneBase::OnUnitDie() {
  if (ISkillControl()) ISkillControl()->UnitOnDisable();
}

void CloneBase::TransferRef() { StatsUnitController()->clone = this; }

void CloneBase::TakeRatios(const DataUnit& definition) {
  RatioStats = definition.ratioStats;
  UnitTypes = definition.GetUnitTypes();
}

void CloneBase::InitSkeleton(const DataSkeletonAnimation* skeleton) {
  if (!skeleton) return;
  ::SkeletonAssetController& figure = *SkeletonAssetController();
  figure.dataSkeletonAnimation = skeleton;
  figure.ChangeSkeletonAssetTo();
  figure.InitFlip(skeleton->isTurnRight);
  figure.SetSkeletonSize();
}

void CloneBase::InitAnimationControl(const DataSkeletonAnimation* skeleton) {
  ::UnitAnimationController& animation = *UnitAnimationController();
  animation.clone = this;
  if (skeleton) animation.dataSkeletonAnimation = skeleton;
  animation.Init();
}

void CloneBase::InitSkillController(const std::vector<const DataAbility*>& abilities) {
  ISkillControl()->SetMyAbilities(abilities);
  ISkillControl()->Init(*this);
}

void CloneBase::InitModifyStats() { ModifyStats()->Init(*this); }

void CloneBase::InitBuffReceiver() { UnitBuffReceiver()->Init(*this); }

void CloneBase::InitUpgradeLevelUnit(float value, bool isOverride) {
  if (!isOverride && PlayerContainer::Instance) {
    if (const auto* owned = PlayerContainer::Instance->LoadPlayerContainer(datatypeUnit.unitID, GetUnitType()))
      value = static_cast<float>(owned->sharedLevel);
  }
  UpgradeStatUnit()->clone = this;
  UpgradeStatUnit()->SetLevel(value);
}

void CloneBase::PlaceCooldownBars() {
  if (auto* bars = object().Get<UICooldownBarUnit>()) bars->SetPositionCDBar();
}

void CloneBase::InitEquipment() {
  if (auto* equipment = object().Get<EquipmentController>()) equipment->Init();
}

void CloneDamagedAble::UnitOnDisable() {
  ProcReceiver()->Cancel();
  CloneBase::UnitOnDisable();
}

void CloneDamagedAble::InitITakeDamaged() {
  ITakeDamaged& health = *takeDamaged();
  health.weakness = Upstairs::WeaknessOf(datatypeUnit.unitID);
  health.InitHealthBar(true);
  health.HealthBarUnit()->SetHealthBarPosition(offsetHealthBarY);
}

void CloneDamagedAble::InitProcReceiver() {
  ::ProcReceiver& receiver = *ProcReceiver();
  receiver.Init(*this);
  receiver.resists = procResists;
  // Written for every side: a pooled body must not keep the immunity of the summon that it was before.
  receiver.isResistAll =
      UnitTag() == UnitTag::Player && !Extension::IsCurrentBattleMode(BattleMode::PVPMode) && Upstairs::IsImmuneToStatus();
}
