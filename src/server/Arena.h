#pragma once

#include "cloud/host/ServerSide.h"

// The report of a PVP battle, which alone changes ratings.
void AddArena(cloud::ServerSide& side);
// A record for each of the bots that an earlier seeding has made.
void AddArenaBots(cloud::ServerSide& side);
