#pragma once

#include "engine/data/Enum.h"

// The kinds of country on the world map. Each has wave skills of its own.
ENUM(MapZone, Meadow, Lava, Arid, Mist, Glacier, Forest);
