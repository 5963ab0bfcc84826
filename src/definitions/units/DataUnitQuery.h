#pragma once

#include <algorithm>
#include <array>
#include <optional>
#include <ranges>
#include <string>
#include <string_view>
#include <vector>

#include "definitions/types/Enums.h"
#include "definitions/units/DataUnitTier.h"
#include "definitions/units/UnitId.h"

class TierUnitCollector;

// A unit id taken apart: "h009t2c1" is tier II, class 1 of the family "h009".
struct DataClassFamilyUnit {
  std::string mainID;
  UnitTier tierID = UnitTier::None;
  UnitClass classID = UnitClass::None;
  std::string unitID;
};

// The forms of one family by tier (row) and class (column). The first form has no class and sits in the last column.
struct UnitPromoteFamily {
  struct Cell {
    int row = 0, column = 0;
    bool operator==(const Cell&) const = default;
  };
  static constexpr Cell kFirstForm{0, 2};

  std::array<std::array<const DataUnitTier*, 3>, 3> family{};

  const DataUnitTier*& operator[](Cell cell) { return family[cell.row][cell.column]; }
  const DataUnitTier* operator[](Cell cell) const { return family[cell.row][cell.column]; }
};

// Questions about unit ids, families and what the player owns of them. Lists are any range of pointers to definitions.
namespace DataUnitQuery {

// None for an empty id and for a malformed one, which is reported: ids also come from other players' teams.
std::optional<DataClassFamilyUnit> GetDataClassFamilyFromID(std::string_view id);
inline bool CompareMainID(std::string_view first, std::string_view second) { return MainIDUnit(first) == MainIDUnit(second); }

std::optional<UnitPromoteFamily::Cell> PosMatrix(UnitTier tier, UnitClass unitClass);

// The cell comes from the digits of each id.
UnitPromoteFamily GetFamily(const std::ranges::range auto& list, std::string_view mainID) {
  UnitPromoteFamily family;
  for (const DataUnitTier* unit : list) {
    if (MainIDUnit(unit->unitID) != mainID) continue;
    const auto id = GetDataClassFamilyFromID(unit->unitID);
    if (const auto cell = id ? PosMatrix(id->tierID, id->classID) : std::nullopt) family[*cell] = unit;
  }
  return family;
}
// Among all definitions of its kind.
UnitPromoteFamily GetFamily(const DataUnitTier& member);
// Row by row.
std::vector<const DataUnitTier*> GetAllUnitInFamily(const UnitPromoteFamily& family);

// Last to first, without those that are switched off.
template <std::ranges::range List>
auto GetUnitWithTier(const List& all, UnitTier unitTier) {
  std::vector<std::ranges::range_value_t<List>> found;
  for (const auto* unit : all | std::views::reverse) {
    if (!unit->IsDisableData() && !unit->unitID.empty() && unit->unitTier == unitTier) found.push_back(unit);
  }
  return found;
}

// The forms of one family, last to first; empty when the list has none.
template <std::ranges::range List>
auto TryGetUnitsByMainID(const List& all, std::string_view mainID) {
  std::vector<std::ranges::range_value_t<List>> found;
  for (const auto* unit : all | std::views::reverse) {
    if (MainIDUnit(unit->unitID) == mainID) found.push_back(unit);
  }
  return found;
}

// One for each unit, last to first, so a family appears as often as it has forms.
std::vector<std::string> GetMainIDs(const std::ranges::range auto& units) {
  std::vector<std::string> mainIDs;
  for (const auto* unit : units | std::views::reverse) mainIDs.emplace_back(MainIDUnit(unit->unitID));
  return mainIDs;
}

// The order of the lists: the highest level first, then the cheapest, then by name.
bool ComesBefore(const DataUnitTier* first, const DataUnitTier* second);
void SortOrderNameDataUnitTier(std::ranges::range auto& units) { std::ranges::stable_sort(units, ComesBefore); }
// For banners and flags: the owned ones first.
void SortOwnedFirst(std::ranges::range auto& buildings) {
  std::ranges::stable_sort(buildings, std::greater{}, [](const auto* building) { return building->GetSortList(); });
}

// The hero, tower or leader with this id; null when there is none, as after an update that took it out.
const DataUnitTier* FindUnit(std::string_view id, UnitType unitType);

enum class Kind { None, Hero, Tower, Leader, Banner, Flag, TownArcher };
Kind GetUnitByID(std::string_view id);

// Is this a promoted form of a family of which the player owns the first form and a promotion?
bool CheckResetPromote(const DataUnitTier& data);
// For crystals, takes back all promotions of the family. The caller closes the screens that showed them.
bool ResetPromote(const DataUnitTier& data, TierUnitCollector& controller);

// The form with the lowest tier, and with the highest, that the player owns of a family; of equal ones the first in his list.
std::optional<std::string> CurrentTierHaveTheLeast(const DataUnitTier& data);
std::optional<std::string> CurrentTierHaveTheMost(const DataUnitTier& data);

// The highest and the lowest tier in the family of that hero. Without a family these are the first and the third.
UnitTier GetMaxTierUnit(std::string_view unitID);
UnitTier GetMinTierUnit(std::string_view unitID);

}  // namespace DataUnitQuery
