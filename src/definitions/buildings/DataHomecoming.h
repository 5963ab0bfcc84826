#pragma once

#include "definitions/buildings/DataBuilding.h"

// A number for each of the five things that a hero can train.
template <class Number>
struct PerTrack {
  Number damage = 0, criChance = 0, criDamage = 0, cooldown = 0, costSkill = 0;

  FIELDS(damage, criChance, criDamage, cooldown, costSkill);
};
using StatsGrowthPerLV = PerTrack<float>;
using LimitStatsLV = PerTrack<int>;

class DataHomecoming : public DataBuilding {
 public:
  // In percent.
  StatsGrowthPerLV statsGrowthPerLv;
  LimitStatsLV limitStatsLV;
  // For the first level; the second costs twice as much.
  UnitCost costUpgrade;

  FIELDS_AFTER(DataBuilding, statsGrowthPerLv, limitStatsLV, costUpgrade);
};
