#include "server/AccessRules.h"

#include <algorithm>

namespace {

// A guild is founded by one of its members. Later the stored list counts, so nobody can write themselves in.
void MembersOnly(const cloud::Caller& caller, const cloud::Snapshot& before, const Json& after) {
  const Json members = (before.Exists() ? before.Data() : after).value("MemberList", Json());
  const auto isCaller = [&](const Json& member) { return member.is_object() && member.value("UserId", Json()) == caller.id; };
  if (!members.is_array() || std::ranges::none_of(members, isCaller)) throw cloud::Refusal("only its members write a guild");
}

}  // namespace

std::vector<cloud::Rule> AccessRules() {
  using enum cloud::Who;
  const Json newRating = {{"MMR", 2500}, {"WinRate", 0}, {"Win", 0}, {"Lose", 0}, {"CountOffend", 0}, {"CountDefend", 0}};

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
    {{"Guild_Internal", "Guild_Production"},                              SignedIn, SignedIn, MembersOnly},

    {{"PvP_Internal", "PvP_Production"},                                  SignedIn, Owner,    nullptr, 8 << 10, newRating},
  };
  // clang-format on
}
