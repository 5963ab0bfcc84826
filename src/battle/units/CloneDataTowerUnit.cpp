#include "battle/units/CloneDataTowerUnit.h"

#include "battle/bullets/CalcBulletSystem.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/field/UnitContracts.h"
#include "battle/figures/SkeletonAssetController.h"
#include "battle/phases/GameState.h"
#include "battle/stats/StatsUnitController.h"
#include "definitions/units/DataPlayerTower.h"
#include "engine/figures/SkeletonAnimation.h"
#include "skills/effects/ActiveSkillVFXControl.h"

void CloneDataTowerUnit::OnStart() { GameState::Instance->PreparePhase.Add(this, &CloneDataTowerUnit::OnPreparePhase); }

void CloneDataTowerUnit::Init(float level) {
  RegisterDataCollect(UnitTag());
  TransferRef();
  InitSkeleton(dataPlayerTower->GetDataSkeleton());
  PlaceMuzzle();
  InitBuffReceiver();
  InitUpgradeLevelUnit(level);
  InitModifyStats();
  ActiveSkillVFXControl()->prefabAuraAttackVFX = dataPlayerTower->auraAttackVFX;
  ReInit();
}

// Shots leave where the figure flashes. They start above their muzzle, so it lies that much lower.
void CloneDataTowerUnit::PlaceMuzzle() {
  if (const std::optional<Transform> flash = SkeletonAssetController()->skeletonAnimation->BoneTransform("glow"))
    StatsUnitController()->positionSpawnBullet->localPosition = flash->origin - CalcBulletSystem::StartOffset(DirectionAndPosition::OnHero);
}

void CloneDataTowerUnit::ReInit() {
  InitAnimationControl(dataPlayerTower->GetDataSkeleton());
  StatsUnitController()->Init();
  UnitComponent()->Init(*this);
  InitSkillController(dataPlayerTower->dataAbilityUnits);
  PlaceCooldownBars();
}

void CloneDataTowerUnit::TransferRef() {
  datatypeUnit = dataPlayerTower->GetData();
  TakeRatios(*dataPlayerTower);
  CloneBase::TransferRef();
}

void CloneDataTowerUnit::RegisterDataCollect(::UnitTag /*unitTag*/) { CollectDataAllUnit::Instance->AddTower(*StatsUnitController()); }
