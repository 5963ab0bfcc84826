#include "devtools/cloud/GuildGenerator.h"

#include "community/guild/Guilds.h"
#include "devtools/cloud/CloudRequests.h"
#include "engine/core/Log.h"
#include "engine/data/Json.h"

void GuildGenerator::CreateNewMultipleGuildClick() const {
  for (int number = 1; number <= amountGuild; ++number) CreateNewGuild(fmt::format("{}-{}", guildName, number));
}

void GuildGenerator::CreateNewGuild(const std::string& title) const {
  Log::Info("CreateNewGuild");
  if (authBasic->myUID.empty()) return Log::Error("A guild needs a founder, and nobody is signed in");
  if (title.find_first_of("/|") != std::string::npos) return Log::Error("A guild's id cannot hold \"/\" or \"|\"");
  FB_Guild guild = Guilds::Found(title, {}, {.UserId = authBasic->myUID}, DateTime::UtcNow());
  // Unlike a player's guild, it keeps the blanks of its name in its id.
  guild.GuildId = title + Guilds::IdOf("", authBasic->myUID);
  CloudRequests::Store(cloud::Write::Set({Collection, guild.GuildId}, ToJson(guild)), "Create Guild Complete : " + guild.GuildId);
}
