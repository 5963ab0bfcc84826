#include "town/buffs/PermanentBuffKinds.h"

#include "battle/castle/ManaPlayer.h"
#include "battle/phases/GamePlayTimeController.h"
#include "player/wallet/CurrencyStorages.h"
#include "skills/buffs/BuffSystemsOparate.h"
#include "town/buffs/ModulePermanentBuff.h"
#include "town/buffs/PermanentStatsCollect.h"

void ComponentPermanentBuff::Activate() {
  currentData = CreateDataBuff();
  container = currentData.ValueOperate;
  PermanentStatsCollect::AddStat(*this);
}

void ComponentPermanentBuff::UnExecute() { PermanentStatsCollect::RemoveStat(*this); }

DataTypeBuff ComponentPermanentBuff::Record(const ContainerValueOperate& value, bool isSystemBuff, BuffTargetGroup group,
                                            UnitTag team) const {
  DataTypeBuff record;
  record.ValueOperate = value;
  record.buffTargetGroup = group;
  record.unitTargetTeam = team;
  record.creator = ModifyBy::PermanentBuff;
  record.isSystemBuff = isSystemBuff;
  record.UID = CreateUID::GetUIDBuff(record, Id());
  return record;
}

void GameSpeedPermanentBuff::Execute() { GamePlayTimeController::Instance->AddUnitBuffSpeed(percentBuff / 100); }

void GameSpeedPermanentBuff::UnExecute() {
  GamePlayTimeController::Instance->AddUnitBuffSpeed(-percentBuff / 100);
  ComponentPermanentBuff::UnExecute();
}

void GoldPermanentBuff::Execute() { CurrencyStorages::Instance->goldBoost += PercentBuff(); }

void GoldPermanentBuff::UnExecute() {
  CurrencyStorages::Instance->goldBoost -= PercentBuff();
  ComponentPermanentBuff::UnExecute();
}

void MaxManaPermanentBuff::Execute() {
  ManaPlayer& mana = *ManaPlayer::Instance;
  mana.currentMana = mana.currentMaxMana = (mana.currentMaxMana + container.flat) * (container.mult == 0 ? 1 : container.mult / 100);
  mana.UpdateManaBar();
}

void MaxManaPermanentBuff::UnExecute() {
  ComponentPermanentBuff::UnExecute();
  ManaPlayer::Instance->InitUnExecute();
}

void MaxManaPermanentBuff::UpdateBuff() { ManaPlayer::Instance->Init(); }

DataTypeBuff NormalPermanentBuffSkill::CreateDataBuff() const {
  DataTypeBuff record = Record(container, IsSystemStat(container.modifyStatsType), buffTargetGroup, unitTargetTeam);
  record.divisionGroups = divisions;
  return record;
}

void NormalPermanentBuffSkill::Execute() {
  if (currentData.isSystemBuff) BuffSystemsOparate::ExecuteBuff(currentData, true);
}

void NormalPermanentBuffSkill::UnExecute() {
  if (currentData.isSystemBuff) BuffSystemsOparate::UnExecuteBuff(currentData, true);
  ComponentPermanentBuff::UnExecute();
}
