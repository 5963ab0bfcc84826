#include "bosses/unit/CloneDataBossUnit.h"

#include <fmt/format.h>

#include "battle/field/CollectDataAllUnit.h"
#include "battle/phases/GameState.h"
#include "battle/stats/UpgradeStatUnit.h"
#include "bosses/skills/BossSkillController.h"
#include "bosses/unit/BossPattern.h"
#include "bosses/unit/BossUnit.h"
#include "bosses/unit/StatUnitBossController.h"
#include "definitions/bosses/DataWorldBoss.h"

BossUnit& CloneDataBossUnit::BossUnit() const { return static_cast<::BossUnit&>(*UnitComponent()); }

BossSkillController& CloneDataBossUnit::BossSkillController() const { return static_cast<::BossSkillController&>(*ISkillControl()); }

void CloneDataBossUnit::Init(float power) {
  GameState::Instance->EndPhase.Add(this, [this] { object().Destroy(); });
  SetUnitTag(UnitTag::Enemy);
  TransferRef();
  object().name = fmt::format("{}_{}", definition.Name(), UnitTag());

  const DataSkeletonAnimation* figure = definition.dataSummonedUnit->GetDataSkeleton();
  InitSkeleton(figure);
  InitAnimationControl(figure);
  BossPattern->Init(*this);
  InitBuffReceiver();
  InitUpgradeLevelUnit(power);
  InitModifyStats();
  StatsUnitController()->Init();
  BossUnit().Init(*this);
  InitITakeDamaged();
  InitProcReceiver();
  RegisterDataCollect(UnitTag());
}

void CloneDataBossUnit::TransferRef() {
  const DataSummonedUnit& unit = *definition.dataSummonedUnit;
  datatypeUnit = static_cast<StatUnitBossController&>(*StatsUnitController()).dataTypeSummonUnit = unit.GetData();
  TakeRatios(unit);
  procResists = unit.procResist;
  CloneBase::TransferRef();
}

void CloneDataBossUnit::RegisterDataCollect(::UnitTag unitTag) {
  CollectDataAllUnit::Instance->AddTypeSummonAlive(unitTag, *StatsUnitController());
}

void CloneDataBossUnit::InitUpgradeLevelUnit(float value, bool /*isOverride*/) { UpgradeStatUnit()->SetPower(value, UnitType::Summon); }
