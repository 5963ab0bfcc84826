#pragma once

#include <map>
#include <string>

#include "definitions/types/Enums.h"

// The slot number of something that is owned but stands nowhere.
inline constexpr int kNotPlaced = 99;

// One place in which a unit wears an item of the inventory.
struct Equipment {
  std::string ItemID;
  bool isEquipped = false;

  bool Holds(const std::string& itemID) const { return isEquipped && !ItemID.empty() && ItemID == itemID; }
  bool operator==(const Equipment&) const = default;
};

// A hero, tower, leader or town archer that the player owns. Each form of a family has a record of its own, and whoever changes a
// level gives it to all of them.
struct PlayerUnitContainer {
  std::string ID;
  int slot = kNotPlaced;
  int sharedLevel = 1;
  Equipment weapon{};
  Equipment accessory{};
  AutoSkill autoSkill = AutoSkill::Default;

  bool operator==(const PlayerUnitContainer&) const = default;
};

// A banner, flag, town building or miner's worker that the player owns.
struct PlayerBuildingContainer {
  std::string id;
  int slot = kNotPlaced;

  bool operator==(const PlayerBuildingContainer&) const = default;
};

// The levels bought in one town building, by the name of the buff.
struct PlayerBuildingBuffAttribute {
  std::string id;
  std::map<std::string, int> levelProgressionBuff;

  bool operator==(const PlayerBuildingBuffAttribute&) const = default;
};

// A treasure or a summoning gem.
struct BuildingItemEquipContainer {
  std::string id;
  int slot = kNotPlaced;
  int level = 0;

  bool operator==(const BuildingItemEquipContainer&) const = default;
};

// The form in which a family currently appears in the lists.
struct PromoteUnitSave {
  std::string mainID;
  std::string unitID;
  std::string unitName;

  bool operator==(const PromoteUnitSave&) const = default;
};
