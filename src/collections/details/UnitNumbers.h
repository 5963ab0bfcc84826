#pragma once

#include "definitions/types/Stats2Chanel.h"

class DataUnit;
struct DatatypeUnit;

// The numbers with which a player's unit of some level goes into battle.
struct UnitNumbers {
  Stats2Chanel damage, hp;
  float critRate = 0, critDamage = 0, defence = 0;

  static UnitNumbers Of(const DataUnit& unit, const DatatypeUnit& record, int level);
  // To a tenth, or a level would often seem to add nothing.
  float Damage() const;
  // Rounded up.
  float Health() const;
};
