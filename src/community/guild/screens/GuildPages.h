#pragma once

#include "community/guild/FB_Guild.h"
#include "engine/core/Component.h"

// Two pages of a guild's window. Each is built anew from the guild's record, in a group of this size.
namespace GuildPages {

inline constexpr Vec2 kSize{996, 730};

void ShowPowers(Object& page, const FB_Guild& guild, bool isJoined);
// Of the player's own guild.
void ShowChampions(Object& page);

}  // namespace GuildPages
