/*
 * Answers the requests of one caller by checking the access rules and then using the store. The
 * constructor finds the caller behind the token and runs the jobs that are due, so a request
 * already sees their results. Changes that belong together share an SQL transaction; a refusal
 * thrown before its Commit leaves none of them behind.
 */
#include "cloud/local/Server.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace cloud {
namespace {

constexpr int kUserIdDigits = 16;

// Parsing here spares the main thread, and turns a damaged document into a failed read.
std::vector<Snapshot> Parsed(std::vector<Snapshot> snapshots) {
  for (const Snapshot& snapshot : snapshots) snapshot.Data();
  return snapshots;
}

void Order(std::vector<Snapshot>& snapshots, const std::string& field, bool descending) {
  // Sorts by key and keeps documents with equal keys in the order they were inserted.
  std::multimap<Json, Snapshot> ordered;
  // Find reverses the result once more, so ties end up in stored order. With A and B at 5 and C at
  // 9, the reversed input C, B, A sorts to B, A, C, and Find turns that into C, A, B.
  if (descending) std::ranges::reverse(snapshots);
  for (Snapshot& snapshot : snapshots) {
    // Documents without the field are left out of the result.
    if (Json key = snapshot.Field(field); !key.is_null()) ordered.emplace(std::move(key), std::move(snapshot));
  }
  snapshots.clear();
  for (auto& [key, snapshot] : ordered) snapshots.push_back(std::move(snapshot));
}

}  // namespace

Server::Server(Store& store, const std::string& token, DateTime now) : context_{store, now, store.UserOfToken(token)} { RunDueJobs(); }

void Server::RunDueJobs() {
  Store& store = context_.store;
  for (const TimedJob& job : TimedJobs()) {
    // However many turns were missed, the job runs once, for this due time.
    const DateTime due = job.lastDue(context_.now);
    // A first look without a transaction, since this runs for every Server made and mostly there
    // is nothing to do.
    if (store.LastRun(job.name) >= due.Ticks()) continue;
    SqlTransaction transaction = store.Begin();
    if (store.LastRun(job.name) >= due.Ticks()) continue;  // Another game was quicker.
    job.run(context_, due);
    // In the same transaction as the job, so a job that throws is not marked as done and its
    // changes do not stay.
    store.SetLastRun(job.name, due.Ticks());
    transaction.Commit();
  }
}

Snapshot Server::Read(const DocumentRef& document) {
  CheckRead(context_.caller, document);
  return context_.store.Get(document);
}

std::vector<Snapshot> Server::Find(const Query& query) {
  CheckQuery(context_.caller, query.collection);
  std::vector<Snapshot> found = context_.store.All(query.collection);
  if (!query.orderBy.empty()) Order(found, query.orderBy, query.descending);
  if (query.descending) std::ranges::reverse(found);
  // Cut only after sorting, so the first ones in the asked order remain. A negative limit gives an
  // empty list.
  if (query.limit && *query.limit < std::ssize(found)) found.resize(std::max(*query.limit, 0));
  return Parsed(std::move(found));
}

void Server::Commit(const Batch& writes) {
  SqlTransaction transaction = context_.store.Begin();
  for (const Write& write : writes) Apply(write);
  transaction.Commit();
}

bool Server::CommitIfUnchanged(const DocumentRef& document, std::int64_t version, const Batch& writes) {
  SqlTransaction transaction = context_.store.Begin();
  // Compared inside the transaction that writes, so no other game's commit can slip in between.
  if (context_.store.VersionOf(document) != version) return false;
  for (const Write& write : writes) Apply(write);
  transaction.Commit();
  return true;
}

void Server::Apply(const Write& write) {
  if (!write.fields->is_object()) throw Refusal("a document is a map of fields");
  // Read anew for each write, so a later write of a batch builds on what an earlier one did to the
  // same document.
  const Snapshot before = context_.store.Get(write.document);
  Json merged;
  if (write.kind != Write::Kind::Set) {
    merged = before.Data();
    // Only top-level fields are merged: {"a": {"x": 1, "y": 2}} updated with {"a": {"x": 3}} loses
    // "y".
    merged.update(*write.fields);
  }
  const Json& after = write.kind == Write::Kind::Set ? *write.fields : merged;

  // Checked against the merged document, and before the test for a missing one, so a caller
  // without the right is not told whether it exists.
  CheckWrite(context_.caller, write.document.collection, before, after);
  if (write.kind == Write::Kind::Update && before.IsMissing()) throw Refusal("there is no document to update");
  write.kind == Write::Kind::Set ? context_.store.PutText(write.document, write.text) : context_.store.Put(write.document, merged);
}

std::vector<Snapshot> Server::Changes(const DocumentRef& document, std::optional<std::int64_t> seenVersion) {
  CheckRead(context_.caller, document);
  if (seenVersion) return Parsed(context_.store.HistoryAfter(document, *seenVersion));
  // Before the read, so that a change arriving just after it is in the history for the next
  // question.
  context_.store.KeepHistory(document);
  return Parsed({context_.store.Get(document)});
}

Login Server::SignInAsGuest() {
  const std::string userId = RandomId(kUserIdDigits);
  return {{userId}, context_.store.NewToken(userId)};
}

User Server::UserOfAccount(const std::string& idToken) {
  const std::optional<User> user = context_.store.UserOfAccount(idToken);
  if (!user) throw Refusal("the account is unknown");
  return *user;
}

Login Server::SignIn(const std::string& idToken) {
  SqlTransaction transaction = context_.store.Begin();
  User user = UserOfAccount(idToken);
  // A known account that has no player yet gets one here. The transaction keeps two sign-ins at
  // once from giving it two different players.
  if (user.UserId.empty()) {
    user.UserId = RandomId(kUserIdDigits);
    context_.store.GiveAccount(idToken, user.UserId);
  }
  const Login login{user, context_.store.NewToken(user.UserId)};
  transaction.Commit();
  return login;
}

User Server::Link(const std::string& idToken) {
  if (!context_.caller) throw Refusal("nobody is signed in");
  SqlTransaction transaction = context_.store.Begin();
  User user = UserOfAccount(idToken);
  // Linking the same account again succeeds and writes nothing, so there is nothing to commit.
  if (user.UserId == *context_.caller) return user;
  if (!user.UserId.empty()) throw Refusal("the account is used by another player");
  // A player can hold one account at most, just as an account belongs to one player.
  if (context_.store.HasAccount(*context_.caller)) throw Refusal("the player has an account already");
  user.UserId = *context_.caller;
  context_.store.GiveAccount(idToken, user.UserId);
  transaction.Commit();
  return user;
}

std::optional<std::string> Server::Call(std::string_view name, const Json& request) {
  const auto function = std::ranges::find(ServerFunctions(), name, &ServerFunction::name);
  // An unknown name is no error here; the callers decide what to make of it.
  if (function == ServerFunctions().end()) return std::nullopt;
  SqlTransaction transaction = context_.store.Begin();
  // If the function throws, the Commit below is not reached and its writes are dropped.
  const std::string answer = function->run(context_, request);
  transaction.Commit();
  return answer;
}

void Server::LogEvent(const std::string& name, const Json& parameters) {
  SqlTransaction transaction = context_.store.Begin();
  context_.store.AddEvent(context_.caller.value_or(""), name, parameters, context_.now.Ticks());
  transaction.Commit();
}

}  // namespace cloud
