#include "town/buffs/ModulePermanentBuff.h"

#include "battle/field/CollectDataAllUnit.h"
#include "battle/stats/StatsUnitController.h"
#include "skills/buffs/BuffSystemsOparate.h"
#include "skills/buffs/UnitBuffReceiver.h"
#include "town/buffs/PermanentStatsCollect.h"

ModulePermanentBuff::ModulePermanentBuff(const Component& controller, const DataPlayerPermanentBuff& data, ModifyBy creator)
    : dataInput_(&data) {
  const PermanentAbility& ability = data.permanentAbility;
  currentData_.ValueOperate = ability;
  currentData_.buffTargetGroup = ability.group;
  currentData_.divisionGroups = ability.divisions;
  currentData_.unitTargetTeam = ability.team;
  currentData_.creator = creator;
  currentData_.isSystemBuff = IsSystemStat(ability.modifyStatsType);
  currentData_.UID = CreateUID::GetUIDBuff(currentData_, controller.object().Id());
}

void ModulePermanentBuff::Activate() {
  const bool changesAnything = BuffEfficiency().flat != 0 || BuffEfficiency().mult != 0;
  if (changesAnything && PermanentStatsCollect::Instance) PermanentStatsCollect::Instance->AddStat(*this);
}

void ModulePermanentBuff::Execute() {
  if (currentData_.buffType() == BuffType::System) {
    BuffSystemsOparate::ExecuteBuff(currentData_, true);
    isBoosting_ = true;
  }
  TellTargets(true);
}

void ModulePermanentBuff::UnExecute() {
  PermanentStatsCollect* collector = PermanentStatsCollect::Instance;
  ModulePermanentBuff* inForce = collector ? collector->GetCurrentBuff(*this) : nullptr;
  if (!inForce) return;
  if (std::exchange(inForce->isBoosting_, false)) BuffSystemsOparate::UnExecuteBuff(inForce->currentData_, true);
  collector->RemoveStat(*this);
  TellTargets(false);
}

void ModulePermanentBuff::SetAmount(float amount, bool isPercent) {
  UnExecute();
  (isPercent ? currentData_.ValueOperate.mult : currentData_.ValueOperate.flat) = amount;
  Activate();
}

void ModulePermanentBuff::TellTargets(bool isInForce) const {
  const CollectDataAllUnit* field = CollectDataAllUnit::Instance;
  if (!field) return;
  for (const StatsUnitController* target : field->DefineGroupTarget(currentData_.buffTargetGroup, currentData_.unitTargetTeam)) {
    UnitBuffReceiver& receiver = *target->unitBuffReceiver();
    if (currentData_.buffType() == BuffType::ModElementDamage) receiver.ModElementDmgByBuff(currentData_, isInForce);
    receiver.ApplyBuffOnPreparePhase();
  }
}
