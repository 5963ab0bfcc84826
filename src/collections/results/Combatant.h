#pragma once

#include <string>
#include <string_view>

#include "collections/lists/Exhibit.h"

// Who stands behind an id of the battle's statistics.
struct Combatant {
  UnitType unitType = UnitType::Other;
  // Its name is the plain one, without a level.
  Exhibit looks;

  // An id that is of two kinds counts as the first of: summon or enemy, hero, leader, tower, town archer, world boss, castle.
  static Combatant IDCheckTypeUnitTo(std::string_view id);
  // As on its own card: "Hazel [24]". `side` is the one that it fought for; a summon that fought for the other is marked as charmed.
  std::string UnitName(UnitTag side) const;
};
