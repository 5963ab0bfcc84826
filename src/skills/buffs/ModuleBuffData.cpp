/*
 * Gives a buff to its caster or, through BuffAndDebuffController, to a group. Without a caster a
 * group buff still works, but one for Self does nothing.
 */
#include "skills/buffs/ModuleBuffData.h"

#include "app/helpers/Extension.h"
#include "battle/stats/StatsUnitController.h"
#include "skills/buffs/BuffAndDebuffController.h"
#include "skills/buffs/UnitBuffReceiver.h"
#include "skills/casting/ExtensionSkill.h"

void ModuleBuffData::Execute(StatsUnitController* caster, const Effect& summonBuffUnitVFX) const {
  if (dataBuff.ValueOperate.modifyStatsType == ModifyStatsType::None) return;
  if (dataBuff.buffTargetGroup != BuffTargetGroup::Self) {
    DataTypeBuff buff = dataBuff;
    // Teams are written from the player's side, so a caster of the enemy's side turns them round
    // on a copy.
    if (caster && ExtensionSkill::HomeSide(caster->unitTag) == UnitTag::Enemy)
      buff.unitTargetTeam = Extension::GetOppositeTag(buff.unitTargetTeam);
    BuffAndDebuffController::Instance->ExecuteByTarget(buff, summonBuffUnitVFX);
  } else if (caster) {
    caster->unitBuffReceiver()->AddSkillCastBuff(dataBuff);
  }
}
