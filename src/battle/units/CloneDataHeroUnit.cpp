#include "battle/units/CloneDataHeroUnit.h"

#include "battle/Upstairs.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/field/UnitContracts.h"
#include "battle/phases/GameState.h"
#include "battle/stats/StatsUnitController.h"
#include "definitions/units/DataPlayerHero.h"
#include "skills/effects/ActiveSkillVFXControl.h"
#include "skills/effects/AuraVFXControl.h"

void CloneDataHeroUnit::OnStart() { GameState::Instance->PreparePhase.Add(this, &CloneDataHeroUnit::OnPreparePhase); }

void CloneDataHeroUnit::Init(float level) {
  if (!dataPlayerHeroFirst) dataPlayerHeroFirst = dataPlayerHero;
  RegisterDataCollect(UnitTag());
  TakeForm();
  InitBuffReceiver();
  InitUpgradeLevelUnit(level);
  GetReady();
}

void CloneDataHeroUnit::ReInit() {
  if (GameState::IsPlaying()) Upstairs::HeroReadied(*this);
  dataPlayerHero = dataPlayerHeroFirst;
  TakeForm();
  GetReady();
}

void CloneDataHeroUnit::TakeForm() {
  const DataSkeletonAnimation* figure = dataPlayerHero->GetDataSkeleton();
  InitSkeleton(figure);
  TransferRef();
  InitAnimationControl(figure);
}

void CloneDataHeroUnit::GetReady() {
  InitModifyStats();
  StatsUnitController()->Init();
  UnitComponent()->Init(*this);
  InitSkillController(dataPlayerHero->dataAbilityUnits);
  SetVFXSkill();
  InitEquipment();
  PlaceCooldownBars();
}

void CloneDataHeroUnit::OnUpgradeUnit() {
  StatsUnitController()->Init();
  InitSkillController(dataPlayerHero->dataAbilityUnits);
}

void CloneDataHeroUnit::TransferRef() {
  datatypeUnit = dataPlayerHero->GetData();
  TakeRatios(*dataPlayerHero);
  CloneBase::TransferRef();
}

void CloneDataHeroUnit::RegisterDataCollect(::UnitTag /*unitTag*/) { CollectDataAllUnit::Instance->AddHero(*StatsUnitController()); }

void CloneDataHeroUnit::InitSkillController(const std::vector<const DataAbility*>& abilities) {
  CloneBase::InitSkillController(abilities);
  ResetCostMultipliers();
}

void CloneDataHeroUnit::SetVFXSkill() {
  AuraVFXControl()->prefabAuraObj = dataPlayerHero->aura;
  AuraVFXControl()->prefabSummonBuffUnitVFX = dataPlayerHero->summonBuffUnitVFX;
  ActiveSkillVFXControl()->prefabSummonObj = dataPlayerHero->activeSkillVfx;
  ActiveSkillVFXControl()->prefabSummonOnCastle = dataPlayerHero->summonOnCastleVfx;
  ActiveSkillVFXControl()->prefabSummonUnitAuraObj = dataPlayerHero->summonUnitVFX;
}
