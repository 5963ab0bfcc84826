/*
 * Puts a hero's body on its place: the shared hero prefab is instantiated under the slot and
 * pointed at its definition.
 */
#include "collections/heroes/UIHeroSlot.h"

#include "app/helpers/IfPresent.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/units/CloneDataHeroUnit.h"
#include "definitions/stores/ReadDataAllHero.h"
#include "definitions/units/DataPlayerHero.h"

// The cast throws for a unit that is no DataPlayerHero. The hero keeps the definition's address,
// so the definition must outlive it.
CloneBase& UIHeroSlot::CreateClone(const DataUnitTier& unit) {
  const auto& definition = dynamic_cast<const DataPlayerHero&>(unit);
  CloneDataHeroUnit& hero = Instantiate(ReadDataAllHero::Instance->basePrefab, object());
  hero.dataPlayerHero = &definition;
  return hero;
}

void UIHeroSlot::Unregister(CloneBase& clone) { IfPresent(&CollectDataAllUnit::RemoveHero, *clone.StatsUnitController()); }
