#pragma once

#include "devtools/headless/Purse.h"

// The headless player's errands on the castle: fighters, promotions, banners, flags, and everybody's levels.
namespace Shopper {

// `taste` chooses among the class lines of each family; any three tastes in a row cover them all.
void Look(Offers& offers, int taste);

// One level for whoever has the lowest, of those that the loose coins pay for.
bool RaiseTheLowest(Purse& purse);

}  // namespace Shopper
