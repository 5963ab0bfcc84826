#pragma once

#include <algorithm>

#include "definitions/abilities/DataAbilitySummoned.h"
#include "definitions/buildings/DataBuilding.h"

// A gem of the Gem Store.
class SpawnGemData : public Asset {
 public:
  static constexpr auto kFolder = "_DataScriptable/Gem";

  std::string id;
  // "Gem of Wolves": a card has room for the last word only.
  std::string titleName;
  std::string detail;
  const DataAbilitySummoned* dataAbilitySummoned = nullptr;
  // The levels from which each cast brings one unit more.
  std::vector<int> lvIncreaseSummoned;
  UnitCost cost;
  Sprite spriteIcon;

  int AmountMod(int level) const {
    return static_cast<int>(std::ranges::count_if(lvIncreaseSummoned, [level](int from) { return from <= level; }));
  }

  FIELDS(id, titleName, detail, dataAbilitySummoned, lvIncreaseSummoned, cost, spriteIcon);
};

class DataGemStore : public DataBuilding {
 public:
  int CAP_LEVEL_BUFF = 20;
  // A tenth of what the first level costs.
  UnitCost costUpgrade;

  FIELDS_AFTER(DataBuilding, CAP_LEVEL_BUFF, costUpgrade);
};
