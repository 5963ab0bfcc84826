#include "devtools/simulate/HeroesCollection.h"

#include <algorithm>

#include "collections/heroes/HeroCollectorControl.h"
#include "definitions/stores/ReadDataAllHero.h"
#include "definitions/units/DataUnitQuery.h"
#include "devtools/simulate/SimulateUtility.h"
#include "player/units/MyPurchasedController.h"

namespace HeroesCollection {

Heroes GetHeroesWithTier(std::span<const UnitTier> tiers) {
  Heroes heroes;
  for (const UnitTier tier : tiers)
    std::ranges::copy(DataUnitQuery::GetUnitWithTier(ReadDataAllHeroStore::Instance().ArrayData(), tier), std::back_inserter(heroes));
  return heroes;
}

Heroes GetHeroesWithRole(std::span<const RoleInTeam> roles, Heroes all) {
  std::erase_if(all, [roles](const DataPlayerHero* hero) {
    const std::vector<RoleInTeam> own = hero->roleInTeams();
    return std::ranges::find_first_of(own, roles) == own.end();
  });
  return all;
}

Heroes ExceptHeroes(Heroes heroes, const Heroes& excepts) {
  std::erase_if(heroes, [&excepts](const DataPlayerHero* hero) { return std::ranges::count(excepts, hero) > 0; });
  return heroes;
}

FamilyPool::FamilyPool(const Heroes& firstForms, int groupSize) : all_(DataUnitQuery::GetMainIDs(firstForms)), groupSize_(groupSize) {}

std::string FamilyPool::Draw() {
  if (std::ssize(left_) < groupSize_) left_ = all_;
  return left_.empty() ? std::string() : SimulateUtility::TakeRandom(left_, SeedType::RandomUnit);
}

}  // namespace HeroesCollection

void InitHeroOnSlot(const DataUnitTier& hero, int level, int slot) {
  HeroCollectorControl& row = *HeroCollectorControl::Instance;
  // Buying anew would make this the form that the family uses.
  if (hero.CurrentLevel() == 0) MyPurchasedController::Instance->PurchasedUnit(hero, 0);
  if (row.Equip(hero, slot)) row.slots[slot]->SetLevel(level);
}
