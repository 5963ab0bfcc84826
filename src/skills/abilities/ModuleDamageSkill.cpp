#include "skills/abilities/ModuleDamageSkill.h"

#include <algorithm>

#include "app/Upstairs.h"
#include "battle/bullets/CloneDataParticleDamage.h"
#include "battle/effects/ParticleManager.h"
#include "battle/field/UnitContracts.h"
#include "battle/figures/Aim.h"
#include "battle/figures/SkeletonWeaponControl.h"
#include "battle/figures/UnitAnimationController.h"
#include "battle/phases/GameState.h"
#include "battle/pools/PoolingObjectController.h"
#include "battle/stats/ModifyStats.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/stats/UnitCalcStats.h"
#include "battle/units/EquipmentController.h"
#include "battle/units/IClone.h"
#include "definitions/abilities/DataAbility.h"
#include "definitions/abilities/DataBullet.h"
#include "definitions/formulas/FormulaCalculate.h"
#include "definitions/units/DataSkeletonAnimation.h"
#include "skills/casting/ExtensionSkill.h"
#include "skills/effects/ActiveSkillVFXControl.h"

namespace {

constexpr int kMeleeAreaTargets = 20;

Aim* SetUpAim(IClone& clone) {
  const UnitAnimationController* animation = clone.UnitAnimationController();
  if (!animation || !animation->dataSkeletonAnimation || !animation->dataSkeletonAnimation->aimData.isAim) return nullptr;
  Aim* aim = clone.object().GetInChildren<Aim>();
  if (!aim) return nullptr;
  aim->DataSkeletonAnimation = animation->dataSkeletonAnimation;
  aim->skeletonAnimation = animation->skeletonAnimation;
  aim->Init();
  return aim;
}

void Blinding(DamageData& hit) {
  hit.damage_value = 0;
  hit.listDataProc.clear();
  hit.damageNote = DamageData::kBlindedNote;
}

bool TakesOutOfTheFight(const DataTypeProc& proc) { return proc.proc == ProcAttack::Charm || proc.proc == ProcAttack::Lifting; }

}  // namespace

ModuleDamageSkill::ModuleDamageSkill(const DataAbility& ability, IClone& clone, int sort)
    : ModuleSkillBase(ability, clone, sort),
      bullet_(ability.TryGetDataTypeBullet()),
      aim_(SetUpAim(clone)),
      weapon_(clone.object().GetInChildren<SkeletonWeaponControl>()) {}

void ModuleDamageSkill::CastingSkill(bool isManualActiveSkill) {
  ModuleSkillBase::CastingSkill(isManualActiveSkill);
  if (!GameState::IsPlaying()) return;
  if (weapon_ && bullet_) weapon_->SetNotHide(bullet_->dataBullet->prefabWeapon);
  if (ActiveSkillVFXControl* effects = clone().ActiveSkillVFXControl()) {
    if (bullet_ && !effects->ActivateTakeDamageVFX(bullet_->dataBullet->takeDamageVFX))
      Upstairs::ErrorCaught(fmt::format("{} : {} SetTakeDamageVFX no effect {} ", dataSkillCurrent().skillName,
                                        clone().datatypeUnit.unitName, bullet_->dataBullet->takeDamageVFX.Name()),
                            "[#Null01.2]");
    effects->ActivateAuraAttackVFX();
  }
}

void ModuleDamageSkill::SkillStart() {
  const bool drawsBow = aim_ && bullet_ && !bullet_->isMelee && clone().GetUnitType() == UnitType::TownArcher;
  if (drawsBow && TargetSkill()) aim_->SetPosition(clone().object().Position(), TargetSkill()->Position());
  ModuleSkillBase::SkillStart();
}

void ModuleDamageSkill::SkillExecute() {
  ExecuteBuffOnAttack();
  ExecuteDamageSkill();
  state_ = StateSkill::End;

  if (WornAbility(dataSkillCurrent().isUseCooldownDuration ? ItemAbilityName::DoubleCast : ItemAbilityName::DoubleAttack)) {
    Equipment()->AfterAMoment([self = Ref<ModuleDamageSkill>(this)] {
      if (self) self->ItemAbilityDoubleAction();
    });
  }
  if (weapon_) weapon_->SetHide();
  if (aim_) aim_->ResetPosition();
  PlayAbilitySound();
}

void ModuleDamageSkill::ExecuteDamageSkill() {
  if (const ItemAbility* item = WornAbility(ItemAbilityName::Proc))
    ModifySkillProc({item->proc, item->abilityPower, item->abilityTime}, true);
  DamageData hit = MyDamageData();
  if (isBlind_) Blinding(hit);
  const bool needsNewTarget = std::ranges::any_of(hit.listDataProc, TakesOutOfTheFight);
  CreateParticleDamage(std::move(hit));
  if (needsNewTarget) clone().AbleTarget()->SetUnitTarget(nullptr);
}

void ModuleDamageSkill::ItemAbilityDoubleAction() {
  if (GameState::IsPlaying() && !statsUnitController()->IsUnitDie()) ExecuteDamageSkill();
}

float ModuleDamageSkill::SkillDamage() const {
  return UnitCalcStats::CalcDamageSkill(statsUnitController()->GetStatOnBattle(ModifyStatsType::Damage), *this);
}

DamageData ModuleDamageSkill::MyDamageData() const {
  DamageData hit = FormulaCalculate::DamageDataOutput(*statsUnitController(), SkillDamage(), currentProc_);
  if (dataSkillCurrent().abilityType == AbilityType::NormalAttack && clone().GetUnitType() == UnitType::Hero)
    std::ranges::copy(clone().ModifyStats()->modElements, std::back_inserter(hit.listDataProc));
  hit.createByName = dataSkillCurrent().skillName;
  return hit;
}

void ModuleDamageSkill::CreateParticleDamage(DamageData hit) {
  if (!bullet_ || (ExtensionSkill::SkillWantToTarget(*this) && !ExtensionSkill::IsAlive(TargetSkill()))) return;
  if (bullet_->isMelee) {
    Strike(hit);
  } else {
    Shoot(*bullet_, std::move(hit));
  }
}

void ModuleDamageSkill::Strike(DamageData& hit, int index) const {
  if (TargetSkill() && bullet_->dataBullet) {
    // Where a blow seems to land, from the feet of whoever deals it.
    constexpr Vec2 kReach{0.85f, 0.5f};
    const Vec2 feet = clone().object().Position();
    const float side = TargetSkill()->Position().x < feet.x ? -1 : 1;
    ParticleManager::InstantiateParticle(bullet_->dataBullet->bulletVFX, feet + kReach * Vec2{side, 1});
  }
  if (bullet_->targetDamage == TargetDamage::AreaTarget) {
    UnitUtility::TakeDamageAround(hit, clone().object(), bullet_->bulletRadius, kMeleeAreaTargets, index);
  } else {
    UnitUtility::DirectTakeDamaged(TargetSkill(), hit);
  }
}

void ModuleDamageSkill::Shoot(const DataTypeBullet& bullet, DamageData hit) const {
  CloneDataParticleDamage* shot = PoolingObjectController::Instance->GetPoolParticleDamage();
  if (!shot) return;
  const StatsUnitController& self = *statsUnitController();
  shot->object().SetPosition(self.positionSpawnBullet ? self.positionSpawnBullet->Position() : self.Position());
  shot->object().SetRotation(0);
  shot->Init(bullet, TargetSkill(), std::move(hit));
}
