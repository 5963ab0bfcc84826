#pragma once

#include <string>
#include <vector>

#include "definitions/types/Enums.h"
#include "engine/data/Assets.h"

// The range in which a stat is rolled at one tier.
struct StepStats {
  ItemTier itemTier = ItemTier::D;
  float min = 0;
  float max = 0;

  FIELDS(itemTier, min, max);
};

// A stat that equipment can roll.
struct FixedStatGroup {
  ModifyStatsType modifyStatsType = ModifyStatsType::None;
  bool isDisable = false;
  float upgradeIncrease = 0;  // For each enhance level.
  float multiplyStats = 1;    // Scales both ends of every range.
  std::vector<StepStats> steps;

  FIELDS(modifyStatsType, isDisable, upgradeIncrease, multiplyStats, steps);
};

// What equipment is made from. Players own only seeds, so adding, removing or reordering a name or a group changes pieces that they have.
class DataEquipmentFixStats : public Asset {
 public:
  static constexpr auto path = "_DataScriptable/Item";

  std::vector<std::string> itemNameOfAll, itemNameOfWarrior, itemNameOfArcher, itemNameOfWizard, itemNameOfAccessory;
  std::vector<FixedStatGroup> fixedStatGroups;

  FIELDS(itemNameOfAll, itemNameOfWarrior, itemNameOfArcher, itemNameOfWizard, itemNameOfAccessory, fixedStatGroups);
};
