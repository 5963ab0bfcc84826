#pragma once

#include "devtools/arena/Controller.h"

class Inspector;

// A side's bars at the top, and its units and skills at the bottom: side A's on the left, side B's on the right.
void AddSideHud(Object& canvas, Spawner& spawner, bool isEnemy, Inspector& inspector);
// The clock, the two buttons in the middle, and the result.
void AddDuelHud(Object& canvas, Controller& controller);
