#pragma once

#include "engine/data/DateTime.h"

// What new rivals cost before the day is over. The device keeps them, and all come back together.
namespace RefreshTickets {

inline constexpr int MAX_TICKET = 3;

// Refills them first, if the time has come.
int Current();
TimeSpan UntilRefill();
// False when there is none. Outside production, that gives testers all of them back.
bool Spend();

}  // namespace RefreshTickets
