#pragma once

#include "cloud/host/ServerSide.h"

// Joining, leaving, and the guilds' two rankings.
void AddGuildServices(cloud::ServerSide& side);
