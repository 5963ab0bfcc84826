#pragma once

#include "devtools/headless/Purse.h"

// The headless player's errands in the town: gifts, quests, the mine, the lands' income, and what the buildings sell.
namespace Steward {

// The day's gift, finished quests and what the lands have paid.
void ClaimRewards();
// Empties the mine, and builds on the places that have opened.
void DoTheRounds();

void Look(Offers& offers);

}  // namespace Steward
