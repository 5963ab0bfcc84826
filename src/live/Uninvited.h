#pragma once

#include "engine/core/Routine.h"

// Windows that open without being asked for, such as the day's gift. They wait until the player stands before the castle with nothing
// else going on.
namespace Uninvited {

// Off while a script plays that is about something else.
inline bool areWelcome = true;

// Open the window as soon as this ends: the next in line then goes on waiting.
Routine WaitForTurn();

}  // namespace Uninvited
