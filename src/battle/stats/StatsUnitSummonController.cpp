#include "battle/stats/StatsUnitSummonController.h"

#include "battle/field/AreaUnit.h"
#include "battle/field/UnitContracts.h"
#include "battle/figures/SkeletonAssetController.h"
#include "battle/figures/UnitAnimationController.h"
#include "battle/stats/UnitCalcStats.h"
#include "battle/units/IClone.h"
#include "definitions/random/RandomSystemSeed.h"

namespace {

// What the caller of a summon decides. Everything else is the summon's own.
std::optional<float> GivenValue(const DatatypeUnit& record, ModifyStatsType type) {
  switch (type) {
    case ModifyStatsType::Damage:
      return record.dynamicStats.unitDamage;
    case ModifyStatsType::CriRate:
      return record.unitCriChance;
    case ModifyStatsType::CriDMG:
      return record.unitCriDamage;
    case ModifyStatsType::Defense:
      return record.unitDefend;
    case ModifyStatsType::HP:
      return static_cast<float>(record.dynamicStats.unitHealth);
    default:
      return std::nullopt;
  }
}

}  // namespace

void StatsUnitSummonController::Init() {
  dataUnit = clone->datatypeUnit;
  TakeLevel(UnitType::Summon);
  SetBaseStats();
  StatsUnitController::Init();
}

void StatsUnitSummonController::InitPlayerSummon() {
  isSummoned_ = true;
  dataSummonedUnit.isUndead = false;
  Init();
}

void StatsUnitSummonController::SetBaseStats() {
  StatsUnitController::SetBaseStats();
  if (!isSummoned_) return;
  for (StatOption& stat : stats) {
    if (const auto given = GivenValue(dataSummonedUnit, stat.statOption))
      stat = UnitCalcStats::GetStatOptionSummonedUnit(*this, *given, stat.statOption);
  }
}

void StatsUnitSummonController::Clear() {
  unitTag = UnitTag::None;
  isDie = true;
  isSummoned_ = false;
}

// Shots from the castle land anywhere on the body. Walkers go for its middle, but never so high that it would be off the road.
Vec2 StatsUnitSummonController::GetTransformPos(float /*y*/, UnitStand unitStand) const {
  const SkeletonAssetController& skeleton = *clone->SkeletonAssetController();
  const Vec2 feet = Position();
  if (unitStand == UnitStand::OnCastle)
    return feet + Vec2{0, RandomSystemSeed::RandomRange(SeedType::Normal, 0.f, skeleton.SkeletonHeight)};
  const Vec2 middle = feet + Vec2{0, 0.9f * skeleton.CenterHeight};
  return middle.y < AreaUnit::Instance->MaxGround_Y ? middle : feet;
}

bool StatsUnitSummonController::IsUnitDie() const { return isDie || !clone || clone->takeDamaged()->IsUnitDieCheck(); }

void StatsUnitSummonController::ExecuteCharm() {
  if (IsUnitDie()) return;
  clone->AbleTarget()->SetUnitTarget(nullptr);
  SkeletonAssetController& skeleton = *clone->SkeletonAssetController();
  skeleton.InitFlip(skeleton.GetInverseFlip());
  // Turning the figure has cleared its animations.
  clone->UnitAnimationController()->Init();
}
