#include "skills/status/ChainLightning.h"

#include "battle/damage/DamageData.h"
#include "battle/damage/UnitUtility.h"
#include "battle/effects/ParticleManager.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/figures/SkeletonAssetController.h"
#include "battle/phases/GameState.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/units/IClone.h"
#include "definitions/random/RandomSystemSeed.h"

namespace {

constexpr float kDelayTime = 0.2f;
constexpr float kSpareTime = 0.5f;
constexpr float kDiceRate = 0.3f;
constexpr float kReach = 5;
constexpr Vec2 kFootOffset{0, 0.1f};

Vec2 ChestOf(const StatsUnitController& unit) { return unit.Position() + Vec2{0, unit.clone->SkeletonAssetController()->CenterHeight}; }

}  // namespace

void ChainLightning::Init(int count, std::shared_ptr<DamageData> damageData, const StatsUnitController& start) {
  count_ = count;
  damageData_ = std::move(damageData);
  tagDamage_ = damageData_->owner_tag == UnitTag::Player ? UnitTag::Enemy : UnitTag::Player;
  dice_ = kDiceRate;
  object().SetPosition(start.Position());
  spark_ = ChestOf(start);
  ParticleManager::InstantiateParticle(Effect("skills/spark"), spark_);

  GameState::Instance->EndPhase.Add(this, &ChainLightning::ChainEnd);
  object().DestroyAfter(kDelayTime * static_cast<float>(count) + kSpareTime);
  StartRoutine(Chain());
}

Routine ChainLightning::Chain() {
  for (int jumps = 0; jumps < count_;) {
    const Units units = LivingTargets();
    if (units.size() < 2) break;
    co_await Seconds(kDelayTime);
    if (StatsUnitController* target = PickTarget(units)) {
      ++jumps;
      JumpTo(*target);
    }
  }
  ChainEnd();
}

ChainLightning::Units ChainLightning::LivingTargets() const {
  const UnitList units = CollectDataAllUnit::Instance->GetMyListUnitAlliance(tagDamage_, false);
  return {units.begin(), units.end()};
}

StatsUnitController* ChainLightning::PickTarget(const Units& units) {
  for (StatsUnitController* unit : units) {
    if (!unit || unit->IsUnitDie()) continue;
    if (Distance(unit->Position(), object().Position()) <= kReach && !RandomSystemSeed::Random(SeedType::TargetSelect, dice_)) return unit;
    dice_ += (1 - kDiceRate) / static_cast<float>(count_);
  }
  return nullptr;
}

void ChainLightning::JumpTo(StatsUnitController& unit) {
  if (damageData_->damage_value <= 0) return;
  // Or every jump would start a chain of its own.
  damageData_->listDataProc.clear();
  UnitUtility::DirectTakeDamaged(&unit, *damageData_);
  object().SetPosition(unit.Position() + kFootOffset);
  dice_ = kDiceRate;

  const Vec2 from = std::exchange(spark_, ChestOf(unit));
  ParticleManager::ShowArc(Effect("skills/lightning"), from, spark_);
  ParticleManager::InstantiateParticle(Effect("skills/spark"), spark_);
}

void ChainLightning::ChainEnd() {
  StopAllRoutines();
  object().Destroy();
}
