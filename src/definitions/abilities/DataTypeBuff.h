#pragma once

#include <string>
#include <vector>

#include "definitions/types/ContainerValueOperate.h"

// A cooldown or duration above this many seconds stands for "the whole battle".
inline constexpr float CooldownOrDurationCap = 500;
inline constexpr float kWholeBattle = 9999;

// A stat change on its way to a group of fighters, or held by one of them.
struct DataTypeBuff {
  ContainerValueOperate ValueOperate;
  BuffTargetGroup buffTargetGroup = BuffTargetGroup::Self;
  std::vector<Division> divisionGroups{Division::All};
  UnitTag unitTargetTeam = UnitTag::None;
  float duration = 0;
  float cooldown = 0;
  ModifyBy creator = ModifyBy::Level;
  std::string UID;  // Buffs with the same id replace each other; others add up.
  bool isSystemBuff = false;

  // "Damage MyTeam Player"
  std::string buff() const;
  BuffType buffType() const;
  // Decides which of two buffs with the same id is held.
  float Score() const { return 2 * ValueOperate.flat + ValueOperate.mult + duration; }
  // In seconds. Only every second frame of a duration is counted, so a buff lasts twice as long: the abilities are balanced for that.
  float Lifetime() const { return duration > CooldownOrDurationCap ? duration : 2 * duration; }
  const std::string& uniqueID() const { return UID; }

  FIELDS(ValueOperate, buffTargetGroup, divisionGroups, unitTargetTeam, duration, cooldown, creator, UID, isSystemBuff);
};

namespace CreateUID {

// The same for equal buffs from the same source.
std::string GetUIDBuff(const DataTypeBuff& buff, int instanceID);

}  // namespace CreateUID
