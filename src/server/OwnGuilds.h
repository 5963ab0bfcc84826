#pragma once

#include <span>

#include "player/document/FB_SaveData.h"
#include "server/GuildServices.h"

// The guilds that the server itself founds and rivals lead: eight with a past, and another whenever few places are left in them. So
// whoever may join a guild finds one with room, whatever others do.
namespace OwnGuilds {

// Deals the bots out to the eight, the strongest first.
void FoundEight(const cloud::ServerContext& server, const GuildContent& content, std::span<const FB_SaveData> bots, DateTime founded);
// Call when places may have been taken.
void KeepRoom(const cloud::ServerContext& server, const GuildContent& content);
// By the battles of its bots. One that leads the guild spends its points evenly.
void Grow(FB_Guild& guild, int battles, const GuildContent& content);

}  // namespace OwnGuilds
