#pragma once

#include "game/CommandLine.h"

// Runs the game as the command line asks: in a window, through a play, or by itself without a window. Returns the exit status.
int Launch(CommandLine line);
