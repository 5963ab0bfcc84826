#include "cloud/host/Host.h"

#include <algorithm>
#include <array>
#include <ctime>
#include <sstream>

#include "cloud/host/Crypto.h"
#include "cloud/host/Server.h"
#include "cloud/host/Storage.h"

namespace cloud {
namespace {

constexpr std::chrono::minutes kBetweenReports(1);
constexpr std::chrono::minutes kLifeOfProof(10);
constexpr int kIdTokenDigits = 32;
constexpr int kNewPasswordDigits = 16;
constexpr size_t kShortestPassword = 8;

constexpr std::pair<const char*, const char*> kStockAccounts[] = {
    {"Aldric Ashford", "aldric@keepward.local"},
    {"Gwenna Briar", "gwenna@keepward.local"},
    {"Mirel Holt", "mirel@keepward.local"},
    {"Torvin Stone", "torvin@keepward.local"},
};

std::vector<int> VersionNumbers(std::string_view version) {
  std::istringstream text{std::string(version)};
  std::vector<int> numbers;
  for (int number; text >> number; text.ignore()) numbers.push_back(number);
  return numbers;
}

// The refusals about accounts are shown to the player as they are.
std::string CheckedEmail(std::string email) {
  std::ranges::transform(email, email.begin(), [](unsigned char c) { return static_cast<char>(std::tolower(c)); });
  const auto isPlain = [](unsigned char c) { return std::isgraph(c) && c != '<' && c != '>'; };
  if (email.size() > Limit::kIdBytes || std::ranges::count(email, '@') != 1 || email.starts_with('@') || email.ends_with('@') ||
      !std::ranges::all_of(email, isPlain))
    throw Refusal("That is no e-mail address.");
  return email;
}

double SecondsOfWork() {
  timespec used{};
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &used);
  return static_cast<double>(used.tv_sec) + static_cast<double>(used.tv_nsec) / 1e9;
}

// Charges a peer for what a request takes while this lives.
class Meter {
 public:
  Meter(PeerLimits& limits, std::string peer, Store& store) : limits_(limits), peer_(std::move(peer)), store_(store) {}
  Meter(const Meter&) = delete;
  ~Meter() {
    limits_.work.Charge(peer_, SecondsOfWork() - workBefore_);
    Attempt([this] { limits_.disk.Charge(peer_, static_cast<double>(store_.Size() - sizeBefore_)); });
  }

 private:
  PeerLimits& limits_;
  const std::string peer_;
  Store& store_;
  const double workBefore_ = SecondsOfWork();
  const std::int64_t sizeBefore_ = store_.Size();
};

}  // namespace

Host::Host(Kind kind, std::unique_ptr<Store> store, ServerSide side, std::string_view appVersion, OnFault onFault)
    : kind_(kind), side_(std::move(side)), onFault_(std::move(onFault)), store_(std::move(store)), scheduler_(side_, onFault_) {
  SqlTransaction transaction = store_->Begin();
  PublishVersion(appVersion);
  for (const Query& query : side_.indexes) store_->AddIndex(query);
  transaction.Commit();
  if (kind_ == Kind::Public) store_->DeferFlushing();
}

// A server's release is its own version. Nobody publishes to an embedded cloud, so there it is the newest game that has opened it.
void Host::PublishVersion(std::string_view appVersion) {
  const DocumentRef document{"game_version", "current_version"};
  const std::string release = store_->Get(document).Text("currentVersion");
  if (release == appVersion || (kind_ == Kind::Embedded && VersionNumbers(release) > VersionNumbers(appVersion))) return;
  store_->Put(document, {{"currentVersion", appVersion}, {"currentVersions", Json::array()}});
}

bool Host::IsSlow(const Json& request) { return request.contains("op") && request.at("op") == "password"; }

Json Host::Serve(const Origin& origin, Json request) {
  Reply reply = Prepare(origin, std::move(request));
  if (reply.awaitsDisk) Flush(std::array{&reply});
  return std::move(reply.message);
}

Host::Reply Host::Prepare(const Origin& origin, Json request) {
  std::unique_lock lock(mutex_);
  Reply reply;
  reply.message = Answer([&] { return Receive(origin, std::move(request), lock); });
  reply.awaitsDisk = lock.owns_lock() && store_->TakeNeedOfFlush();
  return reply;
}

// A game has one player, who is its operator and reads the reply.
Json Host::Answer(const std::function<Json()>& work) {
  return ReplyOf([&] {
    try {
      return work();
    } catch (const SqlError& error) {
      if (kind_ == Kind::Embedded) throw;
      if (const auto now = std::chrono::steady_clock::now(); now >= nextReport_.load()) {
        nextReport_ = now + kBetweenReports;
        onFault_(fmt::format("Players cannot save: {}", error.what()));
      }
      throw std::runtime_error(fmt::format("on the server, {}", error.what()));
    }
  });
}

void Host::Flush(std::span<Reply* const> replies) {
  const Json flushed = Answer([this] {
    store_->Flush();
    return true;
  });
  for (Reply* reply : replies) {
    if (flushed.contains("fault")) reply->message = flushed;
    reply->awaitsDisk = false;
  }
}

std::int64_t Host::Revision(DateTime now) {
  const std::lock_guard lock(mutex_);
  scheduler_.RunDue(*store_, now);
  return store_->Revision();
}

Json Host::Receive(const Origin& origin, Json request, std::unique_lock<std::mutex>& lock) {
  const std::string user = origin.token.empty() ? "" : store_->UserOfToken(origin.token).value_or("");
  const Caller caller{user, origin.isOperator || (!user.empty() && store_->IsOperator(user))};
  const std::string peer = user.empty() ? "from " + origin.address : user;
  const bool isLimited = kind_ == Kind::Public && !caller.isOperator;
  if (isLimited) limits_.Admit(peer);

  const std::string op = request.at("op");
  const bool mayBeStale = op == "guest" || op == "signIn" || op == "accounts" || op == "password";
  if (user.empty() && !origin.token.empty() && !mayBeStale) throw UnknownToken();
  if (op == "password") return CheckPassword(origin, request, lock);
  scheduler_.RunDue(*store_, origin.now);
  std::optional<Meter> meter;
  if (isLimited) meter.emplace(limits_, peer, *store_);
  return Dispatch(origin, caller, std::move(request));
}

Json Host::Dispatch(const Origin& origin, const Caller& caller, Json request) {
  const std::string op = request.at("op");
  Server server(side_, {*store_, origin.now, caller});
  if (op == "read") return server.Read(request);
  if (op == "find") return server.Find(request);
  if (op == "commit") return server.Commit(std::move(request));
  if (op == "poll") return server.Poll(request);
  if (op == "subscribe") return server.Subscribe(request);
  if (op == "call") return server.Call(request);
  if (op == "get") return server.Get(request);
  if (op == "file") return ReadStoredFile(side_.storage, request.at("address").get<std::string>());

  if (op == "accounts" && kind_ == Kind::Embedded) return StockAccounts(origin.now);
  if (op == "signIn" || op == "link") return SignInWithProof(server, request, origin.now);
  if (op == "signInAs") return server.SignInAs(request);
  if (op == "guest") {
    if (kind_ == Kind::Public) limits_.newPlayers.Take(origin.address);
    return server.SignInAsGuest();
  }
  if (op == "signOut") {
    store_->EndToken(origin.token);
    return true;
  }
  if (op.starts_with("room.") && kind_ == Kind::Public) return ServeRoom(op, server.UserId(), request, origin.now);
  throw Refusal("there is no such request");
}

Json Host::ServeRoom(const std::string& op, const std::string& user, const Json& request, DateTime now) {
  rooms_.DropTheSilent(now);
  if (op == "room.join") return rooms_.Join(user, request, now);
  if (op == "room.poll") {
    limits_.roomEvents.Take(user, static_cast<double>(request.at("events").size()));
    return rooms_.Poll(user, request, now);
  }
  if (op == "room.lobby") return rooms_.OpenRooms();
  if (op != "room.leave") throw Refusal("there is no such request");
  rooms_.Leave(user);
  return true;
}

// --- Accounts

Json Host::CheckPassword(const Origin& origin, const Json& request, std::unique_lock<std::mutex>& lock) {
  if (kind_ != Kind::Public) throw Refusal("there is no such request");
  const std::string email = CheckedEmail(request.at("email")), password = request.at("password");
  const bool isNew = request.at("isNew");
  if (password.size() > Limit::kIdBytes) throw Refusal("That password is too long.");
  if (isNew && password.size() < kShortestPassword) throw Refusal("A password needs at least 8 characters.");

  // Not of the account, or anybody could keep its owner out.
  limits_.passwords.Take(origin.address);
  const std::optional<StoredAccount> known = store_->AccountOf(email);
  lock.unlock();

  const std::string hash = isNew && !known ? HashPassword(password) : "";
  if (!isNew && !IsPassword(password, known ? known->passwordHash : "")) throw Refusal("The e-mail address or the password is wrong.");

  lock.lock();
  if (!isNew) return Prove(*known, origin.now);
  if (known || store_->AccountOf(email)) throw Refusal("This e-mail address has an account already.");
  const StoredAccount account{{.Email = email}, hash};
  store_->PutAccount(account);
  return Prove(account, origin.now);
}

Json Host::StockAccounts(DateTime now) {
  SqlTransaction transaction = store_->Begin();
  Json accounts = Json::array();
  for (const auto& [name, email] : kStockAccounts) {
    const StoredAccount account{{"", name, email}};
    if (!store_->AccountOf(email)) store_->PutAccount(account);
    accounts.push_back(Prove(account, now));
  }
  transaction.Commit();
  return accounts;
}

Json Host::Prove(const StoredAccount& account, DateTime now) {
  std::erase_if(proofs_, [now](const auto& proof) { return proof.second.validUntil < now; });
  const std::string idToken = RandomId(kIdTokenDigits);
  proofs_[idToken] = {account.user.Email, account.passwordHash, now + kLifeOfProof};
  return {{"displayName", account.user.DisplayName}, {"email", account.user.Email}, {"idToken", idToken}};
}

Json Host::SignInWithProof(Server& server, const Json& request, DateTime now) {
  const auto proof = proofs_.find(request.at("idToken").get<std::string>());
  const bool isGood = proof != proofs_.end() && proof->second.validUntil >= now &&
                      store_->AccountOf(proof->second.email).value().passwordHash == proof->second.passwordHash;
  // No Refusal: to a link, that would mean that the account has a player.
  if (!isGood) throw std::runtime_error("the account must be chosen again");
  Json login = request.at("op") == "link" ? server.Link(proof->second.email) : server.SignIn(proof->second.email);
  proofs_.erase(proof);
  return login;
}

std::string ResetPassword(Store& store, const std::string& email) {
  const std::string password = RandomId(kNewPasswordDigits), hash = HashPassword(password);
  SqlTransaction transaction = store.Begin();
  std::optional<StoredAccount> account = store.AccountOf(CheckedEmail(email));
  if (!account) throw std::runtime_error("there is no account " + email);
  account->passwordHash = hash;
  store.PutAccount(*account);
  store.EndTokensOf(account->user.UserId);
  transaction.Commit();
  return password;
}

}  // namespace cloud
