#include "bosses/unit/StatUnitBossController.h"

#include "battle/field/UnitContracts.h"
#include "battle/figures/SkeletonAssetController.h"
#include "battle/units/IClone.h"
#include "definitions/random/RandomSystemSeed.h"

void StatUnitBossController::Init() {
  if (dataTypeSummonUnit.unitStand == UnitStand::Sky)
    object().localPosition.y += FLY_HIGH + RandomSystemSeed::RandomRange(SeedType::Position, -1.5f, 0.5f);
  dataUnit = clone->datatypeUnit;
  TakeLevel(UnitType::Summon);
  SetBaseStats();
  StatsUnitController::Init();
}

// Shots from the castle land anywhere on the body; walkers reach its ankles.
Vec2 StatUnitBossController::GetTransformPos(float /*y*/, UnitStand unitStand) const {
  const SkeletonAssetController& skeleton = *clone->SkeletonAssetController();
  const float height = unitStand == UnitStand::OnCastle ? RandomSystemSeed::RandomRange(SeedType::Normal, 0.f, skeleton.SkeletonHeight)
                                                        : 0.1f * skeleton.CenterHeight;
  return Position() + Vec2{0, height};
}

bool StatUnitBossController::IsUnitDie() const { return !clone || clone->takeDamaged()->IsUnitDieCheck(); }
