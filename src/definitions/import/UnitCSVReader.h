#pragma once

#include <filesystem>
#include <string_view>

#include "engine/core/Component.h"

// A balancing tool: lays the numbers of a spreadsheet over the loaded definitions, so that a whole table of changes can be played
// before any file is edited. They last until the game ends. The game's own scenes don't use it.
//
// The first line is a header, cells are split at every comma, and the first row with a definition's id counts. The columns:
//
//   Hero         id, name, ratioDamage, ratioHP, powerOnUnit, uniquePram
//   Enemy        the same, and the unlock wave
//   SkillDamage  id, name, tier, percent, cooldown, attack speed, mana, targets, status effect, its strength, its duration
//   SkillSummon  id, name, tier, percent, cooldown, most at a time, duration, units per cast
//   SkillBuff    id, name, tier, percent, cooldown, cost, stat, group, division, duration
class UnitCSVReader : public Component {
 public:
  enum class UnitType { Enemy, Hero, SkillDamage, SkillSummon, SkillBuff };

  UnitType unitType = UnitType::Enemy;
  std::filesystem::path path;

  void OnStart() override;

  // A missing cell or an unreadable number is reported, and then nothing is changed at all. Returns whether the table was applied.
  static bool Import(UnitType unitType, std::string_view table);
};
