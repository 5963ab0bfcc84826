#include "battle/units/CloneDataHeroUnit.h"

#include "battle/Upstairs.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/field/UnitContracts.h"
#include "battle/phases/GameState.h"
#include "battle/stats/StatsUnitController.h"
#include "definitions/abilities/DataAbility.h"
#include "definitions/units/DataPlayerHero.h"
#include "skills/effects/ActiveSkillVFXControl.h"
#include "skills/effects/AuraVFXControl.h"

void CloneDataHeroUnit::OnStart() { GameState::Instance->PreparePhase.Add(this, &CloneDataHeroUnit::OnPreparePhase); }

void CloneDataHeroUnit::Init(float level) {
  if (!dataPlayerHeroFirst) dataPlayerHeroFirst = dataPlayerHero;
  RegisterDataCollect(UnitTag());
  TakeForm();
  InitBuffReceiver();
  InitUpgradeLevelUnit(level, foreignGear_.has_value());
  GetReady();
}

void CloneDataHeroUnit::WearForeignGear(std::vector<ItemContainer> gear) {
  foreignGear_ = std::move(gear);
  ReInit();
}

void CloneDataHeroUnit::ReInit() {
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
  if (GameState::IsPlaying()) Upstairs::HeroReadied(*this);
  InitModifyStats();
  StatsUnitController()->Init();
  UnitComponent()->Init(*this);
  SetVFXSkill();
  InitEquipment();
  InitSkillController(dataPlayerHero->dataAbilityUnits);
  PlaceCooldownBars();
}

void CloneDataHeroUnit::OnUpgradeUnit() {
  StatsUnitController()->Init();
  InitSkillController(dataPlayerHero->dataAbilityUnits);
}

void CloneDataHeroUnit::TransferRef() {
  datatypeUnit = dataPlayerHero->GetData();
  datatypeUnit.foreignGear = foreignGear_;
  TakeRatios(*dataPlayerHero);
  CloneBase::TransferRef();
}

void CloneDataHeroUnit::RegisterDataCollect(::UnitTag /*unitTag*/) { CollectDataAllUnit::Instance->AddHero(*StatsUnitController()); }

void CloneDataHeroUnit::InitSkillController(const std::vector<const DataAbility*>& abilities) {
  std::vector<const DataAbility*> mine = abilities;
  // What passives give lasts longer than a borrowed form, and the hero whose form it is gives it already.
  if (dataPlayerHero != dataPlayerHeroFirst)
    std::erase_if(mine, [](const DataAbility* ability) { return ability && ability->abilityType == AbilityType::PassiveAbility; });
  CloneBase::InitSkillController(mine);
}

void CloneDataHeroUnit::SetVFXSkill() {
  AuraVFXControl()->prefabAuraObj = dataPlayerHero->aura;
  AuraVFXControl()->prefabSummonBuffUnitVFX = dataPlayerHero->summonBuffUnitVFX;
  ActiveSkillVFXControl()->prefabSummonObj = dataPlayerHero->activeSkillVfx;
  ActiveSkillVFXControl()->prefabSummonOnCastle = dataPlayerHero->summonOnCastleVfx;
  ActiveSkillVFXControl()->prefabSummonUnitAuraObj = dataPlayerHero->summonUnitVFX;
}
