#pragma once

#include "devtools/headless/Purse.h"

class DataUnitTier;

// The headless player's errands on the castle: fighters, promotions, banners, flags, and everybody's levels.
namespace Shopper {

// Null for a last form. `taste` chooses among the class lines; any three tastes in a row cover them all.
const DataUnitTier* NextForm(const DataUnitTier& form, int taste);

void Look(Offers& offers, int taste);

// One level for whoever has the lowest, of those that the loose coins pay for.
bool RaiseTheLowest(Purse& purse);

}  // namespace Shopper
