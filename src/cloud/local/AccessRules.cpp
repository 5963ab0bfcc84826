#include "cloud/local/AccessRules.h"

#include <fmt/format.h>

#include <algorithm>
#include <nlohmann/json.hpp>

namespace cloud {
namespace {

enum class Who {
  Anyone,
  SignedIn,
  Owner,    // The document's id is the caller's.
  Members,  // The caller is in the document's "MemberList".
  Server,
};

struct Rule {
  std::vector<std::string_view> collections;
  Who read;
  Who write;
  // Fields that only the server changes, each with the value it has in a new document.
  Json serverFields = Json::object();
};

// clang-format off
const Rule kRules[] = {
  // collections                                                        read           write
  {{"users", "user_beta_test", "user_production"},                      Who::Owner,    Who::Owner},
  {{"user_logError", "user_log_event_repeat", "user_wave_weekly_logs"}, Who::Owner,    Who::Owner},
  {{"game_version", "remote_config"},                                   Who::Anyone,   Who::Server},
  {{"Date", "user_leaderboard", "Guild_Ranking"},                       Who::SignedIn, Who::Server},
  {{"system_leaderboard_weekly_reward", "system_guild_weekly_reward"},  Who::SignedIn, Who::Server},
  {{"Guild_Internal", "Guild_Production"},                              Who::SignedIn, Who::Members},
  {{"PvP_Internal", "PvP_Production"},                                  Who::SignedIn, Who::Owner,
      {{"MMR", 2500}, {"WinRate", 0}, {"Win", 0}, {"Lose", 0}, {"CountOffend", 0}, {"CountDefend", 0}}},
};
// clang-format on

const Rule& RuleOf(const std::string& collection) {
  for (const Rule& rule : kRules) {
    if (std::ranges::count(rule.collections, collection) > 0) return rule;
  }
  throw Refusal(fmt::format("there is no collection \"{}\"", collection));
}

bool IsMember(const std::string& userId, const Json& guild) {
  const Json members = guild.value("MemberList", Json());
  return members.is_array() &&
         std::ranges::any_of(members, [&](const Json& member) { return member.is_object() && member.value("UserId", Json()) == userId; });
}

// Whether the caller is let in by who they are, without a look into the document.
bool Admits(Who who, const Caller& caller, const std::string& documentId) {
  return who == Who::Anyone || (who == Who::SignedIn && caller) || (who == Who::Owner && caller == documentId);
}

}  // namespace

void CheckRead(const Caller& caller, const DocumentRef& document) {
  if (document.id.empty() || !Admits(RuleOf(document.collection).read, caller, document.id)) {
    throw Refusal(fmt::format("not allowed to read this document of \"{}\"", document.collection));
  }
}

void CheckQuery(const Caller& caller, const std::string& collection) {
  if (!Admits(RuleOf(collection).read, caller, "")) throw Refusal(fmt::format("not allowed to list \"{}\"", collection));
}

void CheckWrite(const Caller& caller, const std::string& collection, const Snapshot& before, const Json& after) {
  const Rule& rule = RuleOf(collection);
  // A guild is founded by one of its members. Later the stored list counts, so nobody can write themselves in.
  const bool allowed = rule.write == Who::Members ? caller && IsMember(*caller, before.Exists() ? before.Data() : after)
                                                  : Admits(rule.write, caller, before.Id());
  if (!allowed || before.Id().empty()) throw Refusal(fmt::format("not allowed to write this document of \"{}\"", collection));

  for (const auto& [field, initial] : rule.serverFields.items()) {
    if (after.value(field, initial) != before.Data().value(field, initial))
      throw Refusal(fmt::format("only the server changes \"{}\"", field));
  }
}

}  // namespace cloud
