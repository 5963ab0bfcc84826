#include "bosses/skills/ModuleBossDamageSkill.h"

#include <algorithm>
#include <utility>

#include "app/helpers/IfPresent.h"
#include "app/helpers/JMath.h"
#include "app/sound/SoundControl.h"
#include "battle/damage/UnitUtility.h"
#include "battle/effects/ParticleManager.h"
#include "battle/field/AreaUnit.h"
#include "battle/field/FieldDamage.h"
#include "battle/figures/UnitAnimationController.h"
#include "battle/stats/StatsUnitController.h"
#include "bosses/unit/BossUnit.h"
#include "bosses/unit/CloneDataBossUnit.h"
#include "bosses/waveskills/objects/DeathMeteor.h"
#include "definitions/abilities/DataBullet.h"
#include "definitions/bosses/BossAbilities.h"
#include "definitions/random/RandomSystemSeed.h"

namespace {

constexpr int kMostVictims = 20;

}  // namespace

ModuleBossDamageSkill::ModuleBossDamageSkill(const DataBossAbility& ability, IClone& clone, int sort, int beats)
    : ModuleDamageSkill(ability, clone, sort), ModuleBossSkillBase(*this, ability, clone, beats) {}

void ModuleBossDamageSkill::CreateParticleDamage(DamageData hit) {
  if (!bullet_) return;
  if (!bullet_->isMelee) return Shoot(*bullet_, std::move(hit));
  ShowBlow();
  if (bullet_->targetDamage == TargetDamage::AreaTarget) {
    UnitUtility::TakeDamageAround(hit, Boss().object(), bullet_->bulletRadius, kMostVictims);
  } else {
    UnitUtility::DirectTakeDamaged(TargetSkill(), hit);
  }
}

void ModuleBossDamageSkill::ShowBlow() const {
  ParticleManager::InstantiateParticle(bullet_->dataBullet->bulletVFX, Boss().object().Position() - Vec2{dataSkillCurrent().skillRange, 0});
  IfPresent(&SoundControl::PlayAbilitySound, bullet_->hitSound);
}

ModuleDoubleATK::ModuleDoubleATK(const DoubleATKAbility& ability, IClone& clone, int sort)
    : ModuleBossDamageSkill(ability, clone, sort, 2), percentHits_{ability.percentHit1, ability.percentHit2} {}

void ModuleDoubleATK::Beat(int beat) {
  currentHit_ = static_cast<size_t>(beat);
  SkillExecute();
}

void ModuleDoubleATK::CreateParticleDamage(DamageData hit) {
  hit.damage_value *= 1 + JMath::JUnitPercent(percentHits_[currentHit_]);
  ModuleBossDamageSkill::CreateParticleDamage(std::move(hit));
}

void ModuleChargeImpact::CreateParticleDamage(DamageData hit) {
  DamageData shock = hit;
  shock.damage_value = 0;
  UnitUtility::DirectTakeDamaged(TargetSkill(), hit);
  if (!bullet_ || !bullet_->isMelee) return;
  ShowBlow();
  UnitUtility::TakeDamageAround(shock, Boss().object(), bullet_->bulletRadius, kMostVictims);
}

ModuleDeathMeteor::ModuleDeathMeteor(const DeathMeteorAbility& ability, IClone& clone, int sort)
    : ModuleBossDamageSkill(ability, clone, sort, std::max(ability.amountMeteor, 0) + 2), meteors_(ability) {}

TrackEntryPtr ModuleDeathMeteor::AnimationExecute() { return Boss().BossUnit().Perform(meteors_.animationName, /*loop=*/true); }

void ModuleDeathMeteor::Beat(int beat) {
  ExecuteBuffOnAttack();
  DropMeteor();
  if (beat > 0 && beat <= meteors_.amountMeteor) DropMeteor();
}

void ModuleDeathMeteor::AfterLastBeat() {
  CallbackController();
  Boss().BossUnit().Perform(Boss().UnitAnimationController()->idle, /*loop=*/true);
}

void ModuleDeathMeteor::DropMeteor() const {
  if (!bullet_) return;
  const FieldDamage& field = *FieldDamage::Instance;
  const AreaUnit& area = *AreaUnit::Instance;
  const float x = RandomSystemSeed::RandomRange(SeedType::Position, field.pos1XY.x + kMeteorRadius, field.pos2YX.x - kMeteorRadius - 2);
  const float y = RandomSystemSeed::RandomRange(SeedType::Position, area.MinGround_Y, area.MaxGround_Y);

  auto& meteor = field.object().AddChild<DeathMeteor>("Meteor", *bullet_->dataBullet);
  meteor.isNotPoolObj = true;
  meteor.impactPos = {x - 0.5f, y};
  meteor.Init(MyDamageData(), kMeteorRadius);
}
