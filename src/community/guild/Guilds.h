#pragma once

#include <optional>
#include <span>

#include "cloud/Documents.h"
#include "community/guild/FB_Guild.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "player/account/VersionControl.h"

// The rules of a guild as plain functions of its record, for the game and the server alike.
namespace Guilds {

inline constexpr int MaxGuildMember = 20;
inline constexpr int MaxGuildLevel = FormulaCurrency::MAX_GUILD_LEVEL;
inline constexpr int MaxChampion = 3;
inline constexpr int WaveJoinCondition = 75;
inline constexpr int WaveCreateCondition = 2000;
// To be owned, not paid.
inline constexpr int CoinCreateCondition = 100'000'000;
inline constexpr int kLongestName = 24;
inline constexpr int kRankingLength = 30;

inline constexpr auto kBuffFolder = "_DataScriptable/Community/Guild Powers";
inline constexpr int CAP_LEVEL_BUFF = 20;
// Guild points for one level of a buff. Each level of the guild brings one.
inline constexpr int kBuffCost = 2;

inline constexpr char kBattleFunction[] = "setGuildBattle";
// A guild gets a twentieth of what its member has earned.
inline constexpr int kExpShare = 20;

inline constexpr char kJoined[] = "Join Guild Complete";
inline constexpr char kLeft[] = "Leave Guild Complete";
inline constexpr char kFull[] = "Guild is full";
inline constexpr std::string_view kOnlyMaster = "Only guild master can do it";

// --- Where they lie

std::string Collection(BuildFlavour flavour);
cloud::DocumentRef DocumentRanking(BuildFlavour flavour);
cloud::DocumentRef DocumentRankingWeekly(BuildFlavour flavour);
inline const cloud::DocumentRef kRewards{"system_guild_weekly_reward", "weekly_progress"};

// The list of guilds: those with room first, of which the server's own lead, and then by their victories.
cloud::Query List(std::string collection);
// Only those with this name, however it is spelled.
cloud::Query ListNamesakes(std::string collection, std::string_view name);

// None for a document that is missing or is no guild.
std::optional<FB_Guild> Read(const cloud::Snapshot& stored);
FB_GuildRanking ReadRanking(const cloud::Snapshot& stored);

// --- Questions

std::string IdOf(std::string_view guildName, std::string_view founderId);
// A name without blanks and capitals, as a player may type it who has only seen it.
std::string SearchNameOf(std::string_view name);
// Whether the server has founded it.
bool IsServersOwn(const FB_Guild& guild);
int FreePlaces(const FB_Guild& guild);
const FB_GuildMember* MemberOf(const FB_Guild& guild, const std::string& userId);
bool IsMaster(const FB_Guild& guild, const std::string& userId);
int BuffLevel(const FB_Guild& guild, const std::string& buffId);
// From 1; -1 when it is not on the list.
int RankOf(const FB_GuildRanking& ranking, const std::string& guildId);

std::string NameOf(const FB_GuildMember& member);
// "5m", "2h", "3d".
std::string CheckLastActive(TimeSpan since);

// --- Changes

FB_Guild Found(std::string name, FB_GuildLogo logo, FB_GuildMember founder, DateTime now);
// By which players find the guild. Call when members or victories have changed, before it is stored.
void SetListing(FB_Guild& guild);
void AddGuildWave(FB_Guild& guild, const std::string& userId, DateTime now, int waves = 1);
// Buys whole levels with the experience; `levelCosts` has the price of each.
void AddGuildLevel(FB_Guild& guild, int64_t exp, std::span<const int> levelCosts);
// False, and nothing changes, without the points or at the cap.
bool RaiseBuff(FB_Guild& guild, const std::string& buffId);

}  // namespace Guilds
