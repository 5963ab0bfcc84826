#pragma once

#include "cloud/host/ServerSide.h"

struct FB_Guild;

// Joining, leaving, what members have won in battle, and the guilds' two rankings.
void AddGuildServices(cloud::ServerSide& side);

// Read beforehand, since functions and jobs cannot reach the assets.
struct GuildContent {
  std::string collection;
  std::vector<std::string> buffs;
  std::vector<int> levelCosts;  // Each level's, in experience.

  GuildContent();
};

// With its place in the list of guilds, which the members and their battles change.
void StoreGuild(const cloud::ServerContext& server, const std::string& collection, FB_Guild guild);
