/*
 * Derives a buff's text, type and id from its fields; it stores nothing, so a caller must put the
 * id into UID.
 */
#include "definitions/abilities/DataTypeBuff.h"

#include "app/helpers/Extension.h"

std::string DataTypeBuff::buff() const { return fmt::format("{} {} {}", ValueOperate.modifyStatsType, buffTargetGroup, unitTargetTeam); }

BuffType DataTypeBuff::buffType() const { return Extension::GetBuffType(ValueOperate.modifyStatsType); }

// Duration and divisions are left out: buffs differing only there share an id.
std::string CreateUID::GetUIDBuff(const DataTypeBuff& buff, int instanceID) {
  const ContainerValueOperate& change = buff.ValueOperate;
  return fmt::format("PB{}{}{}{}{}{}{}", change.flat, change.mult, static_cast<int>(change.modifyStatsType),
                     static_cast<int>(buff.buffTargetGroup), static_cast<int>(buff.unitTargetTeam), static_cast<int>(buff.creator),
                     instanceID);
}
