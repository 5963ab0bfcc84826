#include "server/AccessRules.h"

#include "pvp/records/FB_PVPData.h"
#include "server/GuildWrites.h"

std::vector<cloud::Rule> AccessRules() {
  using enum cloud::Who;
  Json newRating = ToJson(FB_PVPData::OfNewcomer("", {}));
  for (const char* playersOwn : {"OffendComp", "DefendComp", "Timestamp", "PlayerName"}) newRating.erase(playersOwn);

  // clang-format off
  return {
    // The server would keep a copy of each save for a listener.
    {.collections = {"users", "user_beta_test", "user_production"}, .read = Owner, .write = Owner, .allowsListeners = false},

    // collections                                                        read      write
    {{"user_logError", "user_log_event_repeat", "user_wave_weekly_logs"}, Owner,    Owner},
    {{"game_version", "remote_config"},                                   Anyone,   Operator},
    {{"bot_ranking", "beta_test"},                                        Operator, Operator},

    {{"MailBox_Internal", "MailBox_Production"},                          Owner,    Owner},
    {{"MailBox_Main_Internal", "MailBox_Main_Production"},                SignedIn, Operator},
    {{"quest", "dailyReward"},                                            SignedIn, Operator},

    {{"Date", "user_leaderboard", "Guild_Ranking"},                       SignedIn, Operator},
    {{"system_leaderboard_weekly_reward", "system_guild_weekly_reward"},  SignedIn, Operator},
    {{"Guild_Internal", "Guild_Production"},                              SignedIn, SignedIn, GuildWriteCheck(), 32 << 10},

    {{"PvP_Internal", "PvP_Production"},                                  SignedIn, Owner,    MustDecodeAs<FB_PVPData>, 8 << 10, newRating},
  };
  // clang-format on
}
