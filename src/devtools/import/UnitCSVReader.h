#pragma once

#include <string>
#include <string_view>

#include "engine/core/Component.h"
#include "engine/data/Actions.h"
#include "engine/data/Enum.h"
#include "engine/data/Fields.h"

ENUM(CSVTable, Enemy, Hero, SkillDamage, SkillSummon, SkillBuff);

// A balancing tool: lays the numbers of a spreadsheet over the loaded definitions, so that a whole table of changes can be played
// before any file is edited. They last until the game ends.
//
// The first line is a header, cells are split at every comma, and the first row with a definition's id counts. The columns:
//
//   Hero         id, name, ratioDamage, ratioHP, powerOnUnit, a spare column
//   Enemy        the same, and the unlock wave
//   SkillDamage  id, name, tier, percent, cooldown, attack speed, mana, targets, status effect, its strength, its duration
//   SkillSummon  id, name, tier, percent, cooldown, most at a time, duration, units per cast
//   SkillBuff    id, name, tier, percent, cooldown, cost, stat, group, division, duration
class UnitCSVReader : public Component {
 public:
  using UnitType = CSVTable;

  UnitType unitType = UnitType::Enemy;
  // From the data folder, unless it is absolute.
  std::string path = "Enemy.csv";
  FIELDS(unitType, path);
  ACTIONS(ImportFile);

  void ImportFile() const;
  // A missing cell or an unreadable number is reported, and then nothing is changed at all. Returns whether the table was applied.
  static bool Import(UnitType unitType, std::string_view table);
};

// Gives the heroes the names of a table whose columns are family, tier, class ("h001", "t1", "c1") and name. The last row counts.
class CSVReader : public Component {
 public:
  std::string path = "Data.csv";
  FIELDS(path);
  ACTIONS(ImportNames);

  void ImportNames() const;
};

// Numbers the loaded enemies that are listed, in the list's order: "e001", "e002" and so on from `index`.
class ConvertNewSummonedData : public Component {
 public:
  std::vector<std::string> converted;
  int index = 1;
  FIELDS(converted, index);
  ACTIONS(GiveIDs);

  void GiveIDs();
};
