#pragma once

#include "definitions/types/Enums.h"
#include "definitions/types/Stats2Chanel.h"

// The lasting part of one stat of a unit.
struct StatOption {
  ModifyStatsType statOption = ModifyStatsType::None;
  Stats2Chanel value;
};
