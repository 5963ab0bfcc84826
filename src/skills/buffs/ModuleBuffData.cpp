#include "skills/buffs/ModuleBuffData.h"

#include "battle/stats/StatsUnitController.h"
#include "skills/buffs/BuffAndDebuffController.h"
#include "skills/buffs/UnitBuffReceiver.h"

void ModuleBuffData::Execute(StatsUnitController* caster, const Effect& summonBuffUnitVFX) const {
  if (dataBuff.ValueOperate.modifyStatsType == ModifyStatsType::None) return;
  if (dataBuff.buffTargetGroup != BuffTargetGroup::Self) {
    BuffAndDebuffController::Instance->ExecuteByTarget(dataBuff, summonBuffUnitVFX);
  } else if (caster) {
    caster->unitBuffReceiver()->AddSkillCastBuff(dataBuff);
  }
}
