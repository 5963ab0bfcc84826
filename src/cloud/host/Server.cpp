#include "cloud/host/Server.h"

#include <algorithm>
#include <sstream>

#include "cloud/host/Storage.h"
#include "engine/data/Json.h"

namespace cloud {
namespace {

constexpr int kUserIdDigits = 16;

// Parsing here spares the main thread, and turns a damaged document into a failed read.
std::vector<Snapshot> Parsed(std::vector<Snapshot> snapshots) {
  for (const Snapshot& snapshot : snapshots) snapshot.Data();
  return snapshots;
}

std::vector<int> VersionNumbers(std::string_view version) {
  std::istringstream text{std::string(version)};
  std::vector<int> numbers;
  for (int number; text >> number; text.ignore()) numbers.push_back(number);
  return numbers;
}

}  // namespace

void SetUpServer(Store& store, std::string_view appVersion) {
  store.AddAccount("Aldric Ashford", "aldric@keepward.local", "");
  store.AddAccount("Gwenna Briar", "gwenna@keepward.local", "");
  store.AddAccount("Mirel Holt", "mirel@keepward.local", "");
  store.AddAccount("Torvin Stone", "torvin@keepward.local", "");

  // Nobody publishes releases to a local cloud, so the newest game that has opened it is the release.
  const DocumentRef document{"game_version", "current_version"};
  if (VersionNumbers(store.Get(document).Text("currentVersion")) >= VersionNumbers(appVersion)) return;
  store.Put(document, {{"currentVersion", appVersion}, {"currentVersions", Json::array()}});
}

Server::Server(Store& store, const ServerSide& side, const std::string& token, DateTime now, bool isOperator)
    : side_(side), context_{store, now, {store.UserOfToken(token).value_or(""), isOperator}} {
  RunDueJobs();
}

void Server::RunDueJobs() {
  Store& store = context_.store;
  const ServerContext server{store, context_.now};
  const auto runIfDue = [&](const std::string& name, DateTime due, const auto& run) {
    if (store.LastRun(name) >= due.Ticks()) return;
    SqlTransaction transaction = store.Begin();
    const DateTime previous{TimeSpan(store.LastRun(name))};
    if (previous >= due) return;  // Another game was quicker.
    run(previous);
    store.SetLastRun(name, due.Ticks());
    transaction.Commit();
  };
  for (const Seeding& seeding : side_.seedings)
    runIfDue("seed " + seeding.name, DateTime(TimeSpan(1)), [&](DateTime) { seeding.run(server); });
  for (const TimedJob& job : side_.jobs) {
    const DateTime due = job.lastDue(server.now);
    runIfDue(job.name, due, [&](DateTime previous) { job.run(server, due, previous); });
  }
}

Snapshot Server::Read(const DocumentRef& document) {
  CheckRead(RuleOf(side_.rules, document.collection), context_.caller, document);
  return context_.store.Get(document);
}

std::vector<Snapshot> Server::Find(const Query& query) {
  if (!Admits(RuleOf(side_.rules, query.collection).read, context_.caller)) throw Refusal("not allowed to list this collection");
  return Parsed(context_.store.Find(query));
}

std::string Server::File(const std::string& address) const { return ReadStoredFile(side_.storage, address); }

void Server::Commit(const Batch& writes) {
  SqlTransaction transaction = context_.store.Begin();
  for (const Write& write : writes) Apply(write);
  transaction.Commit();
}

bool Server::CommitIfUnchanged(const DocumentRef& document, std::int64_t version, const Batch& writes) {
  SqlTransaction transaction = context_.store.Begin();
  if (context_.store.VersionOf(document) != version) return false;
  for (const Write& write : writes) Apply(write);
  transaction.Commit();
  return true;
}

void Server::Apply(const Write& write) {
  if (!write.fields->is_object()) throw Refusal("a document is a map of fields");
  const Snapshot before = context_.store.Get(write.document);
  const Rule& rule = RuleOf(side_.rules, write.document.collection);
  if (write.kind == Write::Kind::Delete) {
    if (!context_.caller.isOperator) throw Refusal("only an operator deletes a document");
    return context_.store.Delete(write.document);
  }
  Json after = write.kind == Write::Kind::Set ? Json::object() : before.Data();
  for (const auto& [name, value] : write.fields->items()) {
    if (value == Write::NoField()) {
      after.erase(name);
    } else {
      after[name] = value == Write::ServerTime() ? ToJson(context_.now) : value;
    }
  }
  CheckWrite(rule, context_.caller, write.document, before, after);
  if (write.kind == Write::Kind::Update && before.IsMissing()) throw Refusal("there is no document to update");
  context_.store.Put(write.document, after);
}

std::vector<Snapshot> Server::Changes(const DocumentRef& document, std::optional<std::int64_t> seenVersion) {
  CheckRead(RuleOf(side_.rules, document.collection), context_.caller, document);
  if (seenVersion) return Parsed(context_.store.HistoryAfter(document, *seenVersion));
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
  if (user.UserId.empty()) {
    user.UserId = RandomId(kUserIdDigits);
    context_.store.GiveAccount(idToken, user.UserId);
  }
  const Login login{user, context_.store.NewToken(user.UserId)};
  transaction.Commit();
  return login;
}

User Server::Link(const std::string& idToken) {
  if (context_.caller.id.empty()) throw Refusal("nobody is signed in");
  SqlTransaction transaction = context_.store.Begin();
  User user = UserOfAccount(idToken);
  if (user.UserId == context_.caller.id) return user;
  if (!user.UserId.empty()) throw Refusal("the account is used by another player");
  if (context_.store.HasAccount(context_.caller.id)) throw Refusal("the player has an account already");
  user.UserId = context_.caller.id;
  context_.store.GiveAccount(idToken, user.UserId);
  transaction.Commit();
  return user;
}

std::optional<std::string> Server::Call(std::string_view name, const Json& request) {
  const auto function = std::ranges::find(side_.functions, name, &ServerFunction::name);
  if (function == side_.functions.end()) return std::nullopt;
  if (!Admits(function->who, context_.caller)) throw Refusal("not allowed to call this function");
  SqlTransaction transaction = context_.store.Begin();
  const std::string answer = function->run(context_, request);
  transaction.Commit();
  return answer;
}

void Server::LogEvent(const std::string& name, const Json& parameters) {
  SqlTransaction transaction = context_.store.Begin();
  context_.store.AddEvent(context_.caller.id, name, parameters, context_.now.Ticks());
  transaction.Commit();
}

}  // namespace cloud
