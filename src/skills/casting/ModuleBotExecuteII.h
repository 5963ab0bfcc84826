#pragma once

#include "definitions/types/Enums.h"

// The player's wish for when a unit may cast its active skill by itself: always, with the castle in need, with mana to spare, ...
class ModuleBotExecuteII {
 public:
  ModuleBotExecuteII() = default;
  ModuleBotExecuteII(AutoSkill autoSkill, UnitTag unitTag) : autoSkill_(autoSkill), unitTag_(unitTag) {}

  bool IsExecute() const;

 private:
  AutoSkill autoSkill_ = AutoSkill::Default;
  UnitTag unitTag_ = UnitTag::None;
};
