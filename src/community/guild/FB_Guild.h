#pragma once

// What the cloud holds of guilds. A field's name is the name it is stored under.

#include <map>
#include <string>
#include <vector>

#include "player/document/CloudRecords.h"

namespace GuildRole {
inline constexpr char Master[] = "Master";
inline constexpr char Admin[] = "Admin";
inline constexpr char Member[] = "Member";
}  // namespace GuildRole

struct FB_GuildLogo {
  std::string TopperId;
  std::string FlagTypeId;
  std::string IconId;
  std::string FlagColorId;
  FIELDS(TopperId, FlagTypeId, IconId, FlagColorId);
};

struct FB_GuildMember {
  std::string UserId;
  std::string DisplayName;
  std::string GuildRole;
  std::string ImageUrl;
  int Wave = 0;  // Battles won for the guild.
  DateTime LastActive;
  FIELDS(UserId, DisplayName, GuildRole, ImageUrl, Wave, LastActive);
};

struct FB_Guild {
  std::string GuildId;  // Also the document's id.
  std::string GuildName;
  FB_GuildLogo guildLogo;
  std::vector<FB_GuildMember> MemberList;  // In the order in which they came.
  int Level = 0;
  int64_t Exp = 0;  // Towards the next level.
  int SkillPoint = 0;
  int Rank = 0;
  int Wave = 0;  // Battles won by its members.
  DateTime CreateDate;
  std::map<std::string, int> levelProgressionBuff;
  FB_GuildChampion Champion;
  // Made from the others, so that the cloud can sort and search by them.
  std::string SearchName;
  int64_t Listing = 0;
  FIELDS(GuildId, GuildName, guildLogo, MemberList, Level, Exp, SkillPoint, Rank, Wave, CreateDate, levelProgressionBuff, Champion,
         SearchName, Listing);
};

struct FB_GuildRanking {
  std::vector<FB_Guild> GuildRankList;  // The best first.
  DateTime LastUpdate;                  // Of the weekly one: each new date opens the claim again.
  FIELDS(GuildRankList, LastUpdate);
};
