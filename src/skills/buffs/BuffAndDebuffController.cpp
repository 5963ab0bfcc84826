/*
 * Sends a buff on by its type. A system buff goes to SystemRecieveBuff, a stats buff to the
 * receiver of each unit in the target group, and other types go nowhere from here.
 */
#include "skills/buffs/BuffAndDebuffController.h"

#include "app/helpers/JDebug.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/stats/StatsUnitController.h"
#include "skills/buffs/SystemRecieveBuff.h"
#include "skills/buffs/UnitBuffReceiver.h"

void BuffAndDebuffController::ExecuteByTarget(const DataTypeBuff& dataBuff, const Effect& summonBuffUnitVFX) const {
  const ContainerValueOperate& change = dataBuff.ValueOperate;
  JDebug::SetMessageColor(fmt::format("Execute Buff ByTarget ? {} s - {} +{} || +{}% => {}", dataBuff.duration, change.modifyStatsType,
                                      change.flat, change.mult, dataBuff.UID),
                          JDebug::kYellow);

  if (dataBuff.buffType() == BuffType::System) SystemRecieveBuff::Instance->AddSkillCastBuff(dataBuff);
  // An element is something that a unit can only give to itself.
  if (dataBuff.buffType() != BuffType::Stats) return;

  // Group and team choose the units first; the buff's divisions then narrow them down.
  const UnitList group = CollectDataAllUnit::Instance->DefineGroupTarget(dataBuff.buffTargetGroup, dataBuff.unitTargetTeam);
  for (StatsUnitController* unit : CollectDataAllUnit::DefineDivisionTarget(group, dataBuff.divisionGroups))
    unit->unitBuffReceiver()->AddSkillCastBuff(dataBuff, summonBuffUnitVFX);
}
