#include "definitions/abilities/DataTypeBuff.h"

#include "app/helpers/Extension.h"
#include "engine/core/Time.h"

std::string DataTypeBuff::buff() const { return fmt::format("{} {} {}", ValueOperate.modifyStatsType, buffTargetGroup, unitTargetTeam); }

BuffType DataTypeBuff::buffType() const { return Extension::GetBuffType(ValueOperate.modifyStatsType); }

bool DataTypeBuff::BuffDurationCountOnUpdate(float durationStart, bool isInit) {
  if (isInit || _durationCount == 0) _durationCount = durationStart != 0 ? durationStart : duration;
  if (_durationCount <= 0) return false;
  _durationCount -= Time::Delta();
  // Exactly 0 would read as "not started", and the buff would never end.
  if (_durationCount == 0) _durationCount = -1;
  return true;
}

std::string CreateUID::GetUIDBuff(const DataTypeBuff& buff, int instanceID) {
  const ContainerValueOperate& change = buff.ValueOperate;
  return fmt::format("PB{}{}{}{}{}{}{}", change.flat, change.mult, static_cast<int>(change.modifyStatsType),
                     static_cast<int>(buff.buffTargetGroup), static_cast<int>(buff.unitTargetTeam), static_cast<int>(buff.creator),
                     instanceID);
}
