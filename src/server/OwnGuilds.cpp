#include "server/OwnGuilds.h"

#include "community/Bots.h"
#include "community/SharedRecords.h"
#include "community/guild/Guilds.h"

namespace {

using cloud::ServerContext;

// What a battle of a bot brings its guild.
constexpr int kExpOfABattle = 3;
// Another guild opens when fewer places are left in them.
constexpr int kPlacesKept = 10;
// The weakest bots are in none of the eight, and lead the guilds that open later.
constexpr int kBotsKept = 24;

struct BotGuild {
  std::string name;
  int members;
  int level;
  FB_GuildLogo logo;
  std::vector<const char*> champions;
};

// The strongest first, as the bots are dealt out.
const BotGuild kGuilds[] = {
    {"Mossy Crown", 15, 40, {"top01", "flag01", "icon01", "col02"}, {"h005t3c1", "h007t3c1", "h010t2c1"}},
    {"Fox Brigade", 14, 32, {"top04", "flag03", "icon03", "col03"}, {"h008t2c1", "h006t3c1", "h011t2c1"}},
    {"Night Owls", 12, 25, {"top03", "flag02", "icon07", "col07"}, {"h004t2c1", "h012t2c1", "h013t2c1"}},
    {"Golden Acorns", 11, 18, {"top02", "flag04", "icon02", "col04"}, {"h001t2c1", "h007t2c1"}},
    {"Thistle Guard", 9, 12, {"top04", "flag01", "icon04", "col06"}, {"h003t2c1", "h010t1c1"}},
    {"Early Risers", 7, 8, {"top03", "flag04", "icon05", "col08"}, {"h005t1c1"}},
    {"Toadstool Ring", 5, 4, {"top02", "flag03", "icon06", "col05"}, {"h011t1c1"}},
    {"Snail Mail", 3, 1, {"top01", "flag02", "icon08", "col01"}, {}},
};

// The first words go with the signs of the banners, in their order: a leaf, an acorn, a fox, swords, the sun, a mushroom, an owl, a snail.
constexpr std::array kFirstWords = {"Clover",  "Chestnut", "Russet",   "Bramble",  "Meadow",   "Truffle", "Moonlit",  "Puddle",
                                    "Willow",  "Walnut",   "Vixen",    "Hawthorn", "Marigold", "Morel",   "Twilight", "Pebble",
                                    "Bracken", "Beechnut", "Foxglove", "Holly",    "Harvest",  "Inkcap",  "Lantern",  "Drizzle"};
constexpr std::array kLastWords = {"Company", "Lodge", "Watch", "League", "Hearth", "Rovers", "Band", "Circle"};
constexpr int kSigns = 8;

// There is always another one.
BotGuild LaterGuild(int number) {
  constexpr int kFirst = kFirstWords.size(), kNames = kFirst * kLastWords.size();
  constexpr std::array kChampions = {"h003t1c1", "h005t1c1", "h010t1c1", "h011t1c1"};
  const int sign = number % kSigns, round = number / kSigns;
  BotGuild guild{.members = 1, .level = 4, .champions = {kChampions[number % kChampions.size()]}};
  guild.name = fmt::format("{} {}", kFirstWords[number % kFirst], kLastWords[(number + number / kFirst) % kLastWords.size()]);
  if (number >= kNames) guild.name += fmt::format(" {}", number / kNames + 1);
  // Neighbours look different, and so do those of one sign, beginning with the one among the eight.
  guild.logo = {fmt::format("top{:02}", (sign + round) % 4 + 1), fmt::format("flag{:02}", (sign + round / 4) % 4 + 1),
                fmt::format("icon{:02}", sign + 1), fmt::format("col{:02}", (sign * 3 + round + 6) % 8 + 1)};
  return guild;
}

FB_GuildMember AsMember(const FB_SaveData& bot) {
  return {bot.GoogleSignIn->UserId, bot.PlayerName, GuildRole::Member, bot.GoogleSignIn->ImageUrl};
}

FB_Guild Found(const BotGuild& plan, std::span<const FB_SaveData> bots, DateTime founded, const GuildContent& content) {
  FB_Guild guild = Guilds::Found(plan.name, plan.logo, AsMember(bots.front()), founded);
  for (const FB_SaveData& bot : bots.subspan(1)) guild.MemberList.push_back(AsMember(bot));
  if (plan.members > 8) guild.MemberList[1].GuildRole = GuildRole::Admin;
  for (const FB_SaveData& bot : bots) Guilds::AddGuildWave(guild, bot.GoogleSignIn->UserId, founded, bot.WaveProgression);
  guild.Level = guild.SkillPoint = plan.level;
  OwnGuilds::Grow(guild, 0, content);
  // A help to a player who has just come far enough to join, but no army by itself.
  for (int slot = 0; slot < std::ssize(plan.champions); ++slot)
    guild.Champion.ChampionContainers.push_back({.ID = plan.champions[slot], .Slot = slot, .SharedLevel = 50 + plan.level * 2 - slot * 5});
  return guild;
}

void Open(const ServerContext& server, const GuildContent& content) {
  for (int number = 0;; ++number) {
    const BotGuild plan = LaterGuild(number);
    const std::string leader = Bots::BotIDDocument(kBotsKept - 1 - number % kBotsKept);
    if (server.store.VersionOf({content.collection, Guilds::IdOf(plan.name, leader)}) > 0) continue;

    std::optional<FB_SaveData> bot = SharedRecords::Read<FB_SaveData>(server.store.Get({Bots::kCollection, leader}));
    if (bot && bot->GoogleSignIn) {
      bot->WaveProgression = 0;  // Not won for this guild.
      return StoreGuild(server, content.collection, Found(plan, {&*bot, 1}, server.now, content));
    }
    // In a cloud without bots, whoever comes first leads it.
    FB_Guild guild = Guilds::Found(plan.name, plan.logo, {.UserId = leader}, server.now);
    guild.MemberList.clear();
    return StoreGuild(server, content.collection, std::move(guild));
  }
}

}  // namespace

void OwnGuilds::FoundEight(const ServerContext& server, const GuildContent& content, std::span<const FB_SaveData> bots, DateTime founded) {
  for (const BotGuild& plan : kGuilds) {
    StoreGuild(server, content.collection, Found(plan, bots.first(plan.members), founded, content));
    bots = bots.subspan(plan.members);
  }
}

void OwnGuilds::KeepRoom(const ServerContext& server, const GuildContent& content) {
  int places = 0;
  cloud::Query list = Guilds::List(content.collection);
  list.limit = kPlacesKept;  // Those with room come first, so there is a place in each.
  for (const cloud::Snapshot& stored : server.store.Find(list)) {
    const std::optional<FB_Guild> guild = Guilds::Read(stored);
    if (guild && Guilds::IsServersOwn(*guild)) places += Guilds::FreePlaces(*guild);
  }
  if (places < kPlacesKept) Open(server, content);
}

void OwnGuilds::Grow(FB_Guild& guild, int battles, const GuildContent& content) {
  Guilds::AddGuildLevel(guild, int64_t{battles} * kExpOfABattle, content.levelCosts);
  const bool isLedByBot = std::ranges::any_of(
      guild.MemberList, [](const FB_GuildMember& member) { return member.GuildRole == GuildRole::Master && Bots::IsBot(member.UserId); });
  const auto levelOf = [&guild](const std::string& buff) { return Guilds::BuffLevel(guild, buff); };
  while (isLedByBot && !content.buffs.empty() && Guilds::RaiseBuff(guild, std::ranges::min(content.buffs, {}, levelOf))) continue;
}
