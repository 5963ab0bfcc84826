#pragma once

#include <optional>
#include <string>

#include "engine/draw/Sprite.h"

namespace PVPRank {

struct Rank {
  std::string_view rank;
  // Its lowest rating.
  int rankRange;

  Sprite rankSprite() const;
  // In capitals.
  std::string Title() const;
};

// Below the lowest, a player is a newbie too.
Rank GetRank(int mmr);
// None for a grandmaster.
std::optional<Rank> NextRank(int mmr);

}  // namespace PVPRank
