#pragma once

#include <span>
#include <vector>

#include "definitions/units/DataPlayerHero.h"

using Heroes = std::vector<const DataPlayerHero*>;

// Chooses the heroes for a simulation.
namespace HeroesCollection {

// Those of all definitions, tier by tier.
Heroes GetHeroesWithTier(std::span<const UnitTier> tiers);
// Those that have at least one of the roles.
Heroes GetHeroesWithRole(std::span<const RoleInTeam> roles, Heroes all);
Heroes ExceptHeroes(Heroes heroes, const Heroes& excepts);

// Draws the families for groups of one size. None comes twice before the pool is too small for a whole group; then all are back in it.
class FamilyPool {
 public:
  FamilyPool(const Heroes& firstForms, int groupSize);
  // Empty when there is no family at all.
  std::string Draw();

 private:
  std::vector<std::string> all_, left_;
  int groupSize_;
};

}  // namespace HeroesCollection

// Puts a hero on the castle at that level. A player who doesn't own him is given him.
void InitHeroOnSlot(const DataUnitTier& hero, int level, int slot);
