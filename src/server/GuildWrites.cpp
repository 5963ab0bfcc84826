#include "server/GuildWrites.h"

#include "cloud/host/ServerSide.h"
#include "community/SharedRecords.h"
#include "community/guild/Guilds.h"
#include "engine/draw/Utf8.h"

namespace {

void Require(bool holds, const char* rule) {
  if (!holds) throw cloud::Refusal(rule);
}

void CheckFounding(const cloud::ServerContext& server, const std::string& collection, const FB_Guild& guild) {
  const std::string& founderId = server.caller.id;
  Require(guild.MemberList.size() == 1 && guild.MemberList.front().UserId == founderId, "a guild is founded by its only member");
  Require(std::ssize(DecodeUtf8(guild.GuildName)) <= Guilds::kLongestName, "the guild's name is too long");
  FB_GuildMember founder = guild.MemberList.front();
  founder.Wave = 0;
  Require(ToJson(guild) == ToJson(Guilds::Found(guild.GuildName, guild.guildLogo, founder, guild.CreateDate)),
          "a guild begins with nothing");
  for (const cloud::Snapshot& stored : server.store.FindMention(collection, founderId)) {
    const std::optional<FB_Guild> other = Guilds::Read(stored);
    Require(!other || !Guilds::MemberOf(*other, founderId), "You are still in a guild. Find it under Join.");
  }
}

// Gives the points that the raised levels cost.
int64_t CheckBuffs(const FB_Guild& before, const FB_Guild& after) {
  int64_t raised = 0;
  for (const auto& [id, level] : before.levelProgressionBuff)
    Require(after.levelProgressionBuff.contains(id), "a buff is never taken back");
  for (const auto& [id, level] : after.levelProgressionBuff) {
    const int was = Guilds::BuffLevel(before, id);
    Require(level >= was && level <= Guilds::CAP_LEVEL_BUFF, "a buff only rises, and not above its cap");
    raised += level - was;
  }
  return raised * Guilds::kBuffCost;
}

void CheckChange(const std::string& userId, const FB_Guild& before, const FB_Guild& after) {
  Require(Guilds::IsMaster(before, userId), "Only guild master can do it");
  const int64_t spent = CheckBuffs(before, after);
  Require(after.SkillPoint >= 0 && after.SkillPoint == before.SkillPoint - spent, "Guild Point not enough");
  Require(std::ssize(after.Champion.ChampionContainers) <= Guilds::MaxChampion, "there are too many champions");

  // With all that a master may have changed taken over, nothing else may differ.
  FB_Guild allowed = before;
  allowed.SkillPoint = after.SkillPoint;
  allowed.levelProgressionBuff = after.levelProgressionBuff;
  allowed.Champion = after.Champion;
  Require(ToJson(allowed) == ToJson(after), "a guild grows only by its members' battles");
}

}  // namespace

cloud::WriteCheck GuildWriteCheck() {
  return [](const cloud::ServerContext& server, const cloud::DocumentRef& document, const cloud::Snapshot& before, const Json& after) {
    const std::optional<FB_Guild> guild = SharedRecords::Read<FB_Guild>(after);
    Require(guild && guild->GuildId == before.Id(), "that is no guild of this id");
    if (before.IsMissing()) return CheckFounding(server, document.collection, *guild);
    const std::optional<FB_Guild> stored = Guilds::Read(before);
    Require(stored.has_value(), "the stored guild is damaged");
    CheckChange(server.caller.id, *stored, *guild);
  };
}
