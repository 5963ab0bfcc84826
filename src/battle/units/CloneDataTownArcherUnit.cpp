#include "battle/units/CloneDataTownArcherUnit.h"

#include "battle/field/CollectDataAllUnit.h"
#include "battle/field/UnitContracts.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/units/TownArcherSetSkin.h"
#include "definitions/units/DataPlayerTownArcher.h"

TownArcherSetSkin* CloneDataTownArcherUnit::TownArcherSetSkin() const { return object().Get<::TownArcherSetSkin>(); }

void CloneDataTownArcherUnit::Init(float level) {
  RegisterDataCollect(UnitTag());
  TransferRef();
  InitUpgradeLevelUnit(level);
  InitModifyStats();
  OnPlayingPhase();
}

void CloneDataTownArcherUnit::OnPlayingPhase() {
  InitSkeleton(dataPlayerTownArcher->GetDataSkeleton());
  InitAnimationControl(dataPlayerTownArcher->GetDataSkeleton());
  TownArcherSetSkin()->LoadSkinOnBattle();
  StatsUnitController()->Init();
  UnitComponent()->Init(*this);
  InitBuffReceiver();
  InitSkillController(dataPlayerTownArcher->dataAbilityUnits);
}

void CloneDataTownArcherUnit::OnUpgradeUnit() { StatsUnitController()->Init(); }

void CloneDataTownArcherUnit::TransferRef() {
  datatypeUnit = dataPlayerTownArcher->GetData();
  datatypeUnit.unitStand = UnitStand::OnCastle;
  TakeRatios(*dataPlayerTownArcher);
  CloneBase::TransferRef();
}

void CloneDataTownArcherUnit::RegisterDataCollect(::UnitTag /*unitTag*/) {
  CollectDataAllUnit::Instance->AddTownArcher(*StatsUnitController());
}
