#include "server/AccessRules.h"

#include "pvp/records/FB_PVPData.h"
#include "server/GuildWrites.h"

std::vector<cloud::Rule> AccessRules() {
  using enum cloud::Who;
  Json newRating = ToJson(FB_PVPData::OfNewcomer("", {}));
  for (const char* playersOwn : {"OffendComp", "DefendComp", "Timestamp", "PlayerName"}) newRating.erase(playersOwn);

  // The sizes, 64 KB unless a row says otherwise, are all that bounds what a player can store. So each is a few times what an honest one
  // needs: a late player's save has 28 KB, all that can be owned 83, and a guild of 15 has 3.
  // clang-format off
  return {
    // collections                                                        read      write     check, size, what only the server changes
    {{"users", "user_beta_test", "user_production"},                      Owner,    Owner,    nullptr, 192 << 10},
    {{"user_logError", "user_log_event_repeat", "user_wave_weekly_logs"}, Owner,    Owner},
    {{"game_version", "remote_config"},                                   Anyone,   Operator},
    {{"bot_ranking", "beta_test"},                                        Operator, Operator},

    {{"MailBox_Internal", "MailBox_Production"},                          Owner,    Owner},
    {{"MailBox_Main_Internal", "MailBox_Main_Production"},                SignedIn, Operator},
    {{"quest", "dailyReward"},                                            SignedIn, Operator},

    {{"Date", "user_leaderboard", "Guild_Ranking"},                       SignedIn, Operator},
    {{"system_leaderboard_weekly_reward", "system_guild_weekly_reward"},  SignedIn, Operator},
    {{"Guild_Internal", "Guild_Production"},                              SignedIn, SignedIn, GuildWriteCheck(), 12 << 10},

    {{"PvP_Internal", "PvP_Production"},                                  SignedIn, Owner,    MustDecodeAs<FB_PVPData>, 8 << 10, newRating},
  };
  // clang-format on
}
