#pragma once

#include <algorithm>
#include <array>
#include <span>

// The levels at which things open: one entry for each place, or for each promotion.
namespace DataUnitUnlock {

// Levels of the castle.
inline constexpr std::array UNLOCK_SLOT_HERO{1, 1, 1, 3, 7, 7, 12, 12, 76, 85, 96, 106};
inline constexpr std::array UNLOCK_SLOT_TOWER{10, 20, 56, 64};
inline constexpr std::array UNLOCK_SLOT_LEADER{30};
inline constexpr std::array UNLOCK_SLOT_FLAG{80};
inline constexpr std::array UNLOCK_SLOT_BANNER{20, 40, 60};
inline constexpr std::array UNLOCK_SLOT_BUILDING{1, 11, 21, 31, 41, 51, 61, 71, 81, 91};

// Levels of the town archers.
inline constexpr std::array UNLOCK_SLOT_TOWN_ARCHER{1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20};

// Levels of a family, for its second and its third tier.
inline constexpr std::array UNLOCK_TIER_HERO{30, 60};
inline constexpr std::array UNLOCK_TIER_LEADER{30, 60};
inline constexpr std::array UNLOCK_TIER_TOWER{30, 60};

constexpr int OpenAt(std::span<const int> table, int level) {
  return static_cast<int>(std::ranges::upper_bound(table, level) - table.begin());
}

}  // namespace DataUnitUnlock
