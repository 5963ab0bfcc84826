#pragma once

#include "cloud/host/ServerSide.h"

// Joining, leaving, what members have won in battle, and the guilds' two rankings.
void AddGuildServices(cloud::ServerSide& side);

// Each level's, in experience. For jobs and rules, which cannot reach the assets.
std::vector<int> GuildLevelCosts();
