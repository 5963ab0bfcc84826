#include "battle/units/CloneDataSummonedUnit.h"

#include "battle/field/CollectDataAllUnit.h"
#include "battle/field/ModuleSpecialUnit.h"
#include "battle/field/SummonUnitBase.h"
#include "battle/pools/PoolingObjectController.h"
#include "battle/stats/StatsUnitSummonController.h"
#include "battle/stats/UpgradeStatUnit.h"
#include "definitions/units/DataSummonedUnit.h"
#include "definitions/waves/EnemySet.h"
#include "engine/tween/Tween.h"
#include "skills/effects/ActiveSkillVFXControl.h"

StatsUnitSummonController& CloneDataSummonedUnit::summonStats() const {
  return static_cast<StatsUnitSummonController&>(*StatsUnitController());
}

SummonUnitBase& CloneDataSummonedUnit::summonUnitBase() const { return static_cast<SummonUnitBase&>(*UnitComponent()); }

void CloneDataSummonedUnit::InitEnemy(const EnemySet& enemySet) {
  TakeForm(*enemySet.enemy, enemySet.enemy->GetData(), UnitTag::Enemy, enemySet.power);
  summonStats().Init();
  EnterField(enemySet.coinValue, enemySet.expValue);
}

void CloneDataSummonedUnit::InitSummonedPlayer(const DataSummonedUnit& container, const DataTypeSummonUnit& record, ::UnitTag unitTag) {
  TakeForm(container, record, unitTag, 1);
  summonStats().InitPlayerSummon();
  EnterField(0, 0);
}

void CloneDataSummonedUnit::TakeForm(const DataSummonedUnit& definition, const DataTypeSummonUnit& record, ::UnitTag unitTag,
                                     float strength) {
  dataSummonedUnit = &definition;
  summonStats().dataSummonedUnit = record;
  SetUnitTag(unitTag);
  TransferRef();
  object().name = definition.unitName;
  object().SetPosition(ModuleSpecialUnit::StartingPlace(record, object().Position()));

  const DataSkeletonAnimation* figure = definition.GetDataSkeleton();
  InitSkeleton(figure);
  InitAnimationControl(figure);
  InitBuffReceiver();
  InitUpgradeLevelUnit(strength);
  InitModifyStats();
}

void CloneDataSummonedUnit::EnterField(int coin, float experience) {
  InitSkillController(dataSummonedUnit->dataAbilityUnits);
  SummonUnitBase& unit = summonUnitBase();
  unit.unitCoin = coin;
  unit.unitEXP = experience;
  unit.Init(*this);
  InitITakeDamaged();
  InitProcReceiver();
  RegisterDataCollect(UnitTag());
}

void CloneDataSummonedUnit::TransferRef() {
  datatypeUnit = dataSummonedUnit->GetData();
  TakeRatios(*dataSummonedUnit);
  procResists = dataSummonedUnit->procResist;
  offsetHealthBarY = dataSummonedUnit->healthBarHeightOffset;
  CloneBase::TransferRef();
}

void CloneDataSummonedUnit::RegisterDataCollect(::UnitTag unitTag) {
  CollectDataAllUnit::Instance->AddTypeSummonAlive(unitTag, summonStats());
}

void CloneDataSummonedUnit::InitUpgradeLevelUnit(float value, bool /*isOverride*/) {
  if (UnitTag() == UnitTag::Player) {
    UpgradeStatUnit()->SetLevel(value);
  } else {
    UpgradeStatUnit()->SetPower(value, UnitType::Summon);
  }
}

void CloneDataSummonedUnit::ResetClone() {
  if (summonUnitBase().unitState == UnitState::Die) ReturnToPool();
}

void CloneDataSummonedUnit::ReturnToPool() {
  Release();
  PoolingObjectController::Instance->ReturnPoolUnit(*this);
}

void CloneDataSummonedUnit::Release() {
  if (std::exchange(dataSummonedUnit, nullptr)) UnitOnDisable();
}

// Nothing of this life may reach into the next: no effect, no routine, no tween.
void CloneDataSummonedUnit::InitForPool() {
  summonStats().Clear();
  Release();
  myRoutine.Stop();
  Tween::StopAll(object());
  object().Get<SummonUnitVFXControl>()->DeActivateAura();
  object().SetActive(false);
  object().SetPosition({});
  object().name = "summonUnitBase";
  summonUnitBase().SetUnitTarget(nullptr);
  summonUnitBase().unitState = UnitState::InPool;
  isHandedOut = false;
}
