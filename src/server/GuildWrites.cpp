#include "server/GuildWrites.h"

#include "cloud/host/ServerSide.h"
#include "community/SharedRecords.h"
#include "community/guild/Guilds.h"
#include "engine/draw/Utf8.h"
#include "server/GuildServices.h"

namespace {

// A little more than wave 10,000 pays with every boost.
constexpr int64_t kMostExpOfABattle = 5000;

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
  for (const cloud::Snapshot& stored : server.store.Find({.collection = collection})) {
    const std::optional<FB_Guild> other = Guilds::Read(stored);
    Require(!other || !Guilds::MemberOf(*other, founderId), "a member of one guild founds no other");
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

// With the levels that were bought, it only rises.
void CheckExp(const std::vector<int>& levelCosts, const FB_Guild& before, const FB_Guild& after) {
  int64_t rest = before.Exp;  // Without the battle's.
  for (int level = std::max(before.Level, 0); level < after.Level; ++level) rest -= levelCosts[level];
  Require(after.Exp >= std::max<int64_t>(rest, 0) && after.Exp - kMostExpOfABattle <= rest,
          "a guild gets experience by one battle at a time");
}

void CheckChange(const std::vector<int>& levelCosts, const std::string& userId, const FB_Guild& before, const FB_Guild& after) {
  Require(Guilds::MemberOf(before, userId), "only its members write a guild");
  const bool isMaster = Guilds::IsMaster(before, userId);
  const int64_t spent = CheckBuffs(before, after);
  Require(isMaster || spent == 0, "only the master raises buffs");
  Require(after.Level >= before.Level && after.Level <= Guilds::MaxGuildLevel, "a guild's level only rises, up to the last");
  CheckExp(levelCosts, before, after);
  Require(after.SkillPoint >= 0 && after.SkillPoint == int64_t{before.SkillPoint} + (after.Level - before.Level) - spent,
          "points come with levels and go for buffs");
  Require(std::ssize(after.Champion.ChampionContainers) <= Guilds::MaxChampion, "there are too many champions");

  // With all that this member may have changed taken over, nothing else may differ.
  FB_Guild allowed = before;
  const FB_GuildMember* member = Guilds::MemberOf(after, userId);
  if (member && after.Wave != before.Wave) Guilds::AddGuildWave(allowed, userId, member->LastActive);
  allowed.Level = after.Level;
  allowed.Exp = after.Exp;
  allowed.SkillPoint = after.SkillPoint;
  allowed.levelProgressionBuff = after.levelProgressionBuff;
  if (isMaster) allowed.Champion = after.Champion;
  Require(ToJson(allowed) == ToJson(after), "a member may not change that");
}

}  // namespace

cloud::WriteCheck GuildWriteCheck() {
  return [levelCosts = GuildLevelCosts()](const cloud::ServerContext& server, const cloud::DocumentRef& document,
                                          const cloud::Snapshot& before, const Json& after) {
    const std::optional<FB_Guild> guild = SharedRecords::Read<FB_Guild>(after);
    Require(guild && guild->GuildId == before.Id(), "that is no guild of this id");
    if (before.IsMissing()) return CheckFounding(server, document.collection, *guild);
    const std::optional<FB_Guild> stored = Guilds::Read(before);
    Require(stored.has_value(), "the stored guild is damaged");
    CheckChange(levelCosts, server.caller.id, *stored, *guild);
  };
}
