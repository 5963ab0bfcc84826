/*
 * Finds ranks in a table that has to stay sorted by lowest rating, with both lookups built on
 * Above.
 */
#include "pvp/records/PVPRank.h"

#include <algorithm>
#include <cctype>

namespace PVPRank {
namespace {

constexpr Rank kRanks[] = {{"Newbie", 2000},   {"Bronze", 2600},  {"Silver", 2700},     {"Gold", 2800},
                           {"Platinum", 3000}, {"Diamond", 3200}, {"Grandmaster", 3500}};

// Starting at the second entry leaves GetRank something to step back to: 1500 gives Newbie. A
// rating of 2600 points at Silver, so its rank is Bronze.
const Rank* Above(int mmr) { return std::ranges::upper_bound(std::begin(kRanks) + 1, std::end(kRanks), mmr, {}, &Rank::rankRange); }

}  // namespace

Sprite Rank::rankSprite() const { return Sprite("ranks/" + std::string(rank)); }

std::string Rank::Title() const {
  std::string title(rank);
  for (char& letter : title) letter = static_cast<char>(std::toupper(letter));
  return title;
}

Rank GetRank(int mmr) { return *(Above(mmr) - 1); }

std::optional<Rank> NextRank(int mmr) { return Above(mmr) == std::end(kRanks) ? std::nullopt : std::optional(*Above(mmr)); }

}  // namespace PVPRank
