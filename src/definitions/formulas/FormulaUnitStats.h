#pragma once

#include "definitions/types/Enums.h"

class DataWorldBoss;

// A unit's strength is one number, its power, which grows with its level. Mana and what skills cost grow with levels too.
// Everywhere a level below 1 (a unit that isn't owned has level 0) counts as 1.
namespace FormulaUnitStats {

inline constexpr float MULT_POWER_ON_UNIT_LEVEL = 100;
inline constexpr float RATIO_C0_POWER_ON_UNIT_LEVEL = 0.6666667f;
inline constexpr float RATIO_C1_POWER_ON_UNIT_LEVEL = 0.5f;
inline constexpr float RATIO_C2_POWER_ON_UNIT_LEVEL = 0.6666667f;

float PowerUnitOnLevel(float level, UnitType unitType);
// The inverse of the untuned curve. The starting power, or less, gives level 1.
float PowerToLevelRoughly(float power, UnitType unitType);

float GetManaPoolPlayerOnLevel(float baseMP, float level);
// The pool with the buffs that are in force now.
float GetManaPoolPlayerOnBattle(float rawBaseMP, float level);
float GetManaRegenPlayerOnLevel(float baseReMP, float level);

// A multiple of 10, except against other players, where a skill always costs its base.
float GetSkillCostOnLevel(float baseCost, float level);

// How often the player has beaten it.
int GetRoundWorldBoss(const DataWorldBoss& boss);

}  // namespace FormulaUnitStats
