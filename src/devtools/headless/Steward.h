#pragma once

#include "devtools/headless/Purse.h"

// The headless player's errands in the town: gifts, quests, the mine, the lands' income, and what the buildings sell.
namespace Steward {

// Claims what is due, and builds on the places that have opened.
void DoTheRounds();

void Look(Offers& offers);

}  // namespace Steward
