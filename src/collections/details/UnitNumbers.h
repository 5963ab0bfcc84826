#pragma once

#include <cmath>

#include "definitions/types/Stats2Chanel.h"

class DataUnit;
struct DatatypeUnit;

// How pages show what grows with the level, or a single one would often seem to add nothing.
inline float ToATenth(float value) { return std::rint(10 * value) / 10; }

// The numbers with which a player's unit of some level goes into battle.
struct UnitNumbers {
  Stats2Chanel damage, hp;
  float critRate = 0, critDamage = 0, defence = 0;

  static UnitNumbers Of(const DataUnit& unit, const DatatypeUnit& record, int level);
  // To a tenth.
  float Damage() const;
  // Rounded up.
  float Health() const;
};
