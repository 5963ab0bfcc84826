#pragma once

#include <map>
#include <optional>
#include <string>

#include "engine/data/Fields.h"

class DataPlayerHero;

// Which hero stands on which place. It travels as JSON text inside a record, and may have been written by anybody.
struct PVPDataTeamComp {
  using Ids = std::map<int, std::string>;
  using Heroes = std::map<int, const DataPlayerHero*>;

  std::optional<Ids> heroesId;

  // None for text that is no composition.
  static std::optional<PVPDataTeamComp> Parse(std::string_view text);
  std::string ToText() const;
  // Those whom this game knows, and for whom a castle has a place.
  Heroes KnownHeroes() const;

  FIELDS(heroesId);
};
