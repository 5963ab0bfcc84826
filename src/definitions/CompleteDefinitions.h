#pragma once

#include <vector>

#include "engine/data/Assets.h"

// Loads every definition, also those that no store reads. One that lacks a file that it needs would end the game when it is used. So it is
// reported and left out, and with it whatever needs it in turn.
std::vector<Asset*> LoadCompleteDefinitions();
