#pragma once

#include <string>
#include <vector>

#include "definitions/types/Enums.h"
#include "definitions/types/Stats2Chanel.h"
#include "engine/data/Fields.h"

// One change of one stat, whatever causes it. Here `mult` is in percent: 20 means +20 %.
struct ContainerValueOperate : Stats2Chanel {
  ModifyStatsType modifyStatsType = ModifyStatsType::None;

  constexpr ContainerValueOperate() : Stats2Chanel(0, 100) {}
  constexpr ContainerValueOperate(float add, float mul, ModifyStatsType type) : Stats2Chanel(add, mul), modifyStatsType(type) {}
  constexpr explicit ContainerValueOperate(ModifyStatsType type, float mul = 100) : ContainerValueOperate(0, mul, type) {}

  std::string statName() const { return EnumName(modifyStatsType); }
  bool operator==(const ContainerValueOperate&) const = default;

  FIELDS(flat, mult, modifyStatsType);
};

// A change that lasts from wave to wave, and whom it reaches.
struct PermanentAbility : ContainerValueOperate {
  std::string nameBuff;
  BuffTargetGroup group = BuffTargetGroup::Self;
  std::vector<Division> divisions;  // Empty, or an entry All, means every division.
  UnitTag team = UnitTag::None;

  FIELDS_AFTER(ContainerValueOperate, nameBuff, group, divisions, team);
};
