#pragma once

#include <string_view>

#include "definitions/types/Enums.h"

class IUnitLock;
class UICardUnitMenuList;

// What the cards of all lists in the collection window have in common.
namespace CardLooks {

void SetColours(UICardUnitMenuList& card, Elements element);
// "Price : 25K C"
void SetPrice(UICardUnitMenuList& card, CostType currency, int amount);
void AddTierStars(UICardUnitMenuList& card, UnitTier tier);

// For something that the player does not own. While its key is missing the card is grey and a tap tells how to earn it; afterwards it is
// tagged as new. Tells whether it is locked.
bool SetFilterLock(UICardUnitMenuList& card, const IUnitLock& unitLock);
// The same look for what a rule of its own opens. `hint` says that in a word or two; the card keeps its action.
void SetLock(UICardUnitMenuList& card, std::string_view hint);

}  // namespace CardLooks
