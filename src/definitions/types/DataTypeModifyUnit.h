#pragma once

#include <array>

#include "definitions/types/ContainerValueOperate.h"

// The running totals of the changes that one source makes to the eleven stats of a unit.
struct DataTypeModifyUnit {
  ModifyBy creator = ModifyBy::Level;
  std::array<ContainerValueOperate, 11> stats;  // Damage to SkillCost, in the order of ModifyStatsType.

  constexpr explicit DataTypeModifyUnit(ModifyBy creator = ModifyBy::Level) : creator(creator) {
    for (size_t i = 0; i < stats.size(); ++i) stats[i] = {0, 0, static_cast<ModifyStatsType>(i + 1)};
  }

  // Null for a kind that is not one of the eleven.
  ContainerValueOperate* GetContainerType(ModifyStatsType kind) { return Holds(kind) ? &stats[Index(kind)] : nullptr; }
  const ContainerValueOperate* GetContainerType(ModifyStatsType kind) const { return Holds(kind) ? &stats[Index(kind)] : nullptr; }

 private:
  static constexpr bool Holds(ModifyStatsType kind) { return kind >= ModifyStatsType::Damage && kind <= ModifyStatsType::SkillCost; }
  static constexpr size_t Index(ModifyStatsType kind) { return static_cast<size_t>(kind) - 1; }
};
