#include "cloud/host/Host.h"

#include <algorithm>
#include <array>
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
  reply.message = Answer([&] { return IsSlow(request) ? CheckPassword(origin, request, lock) : Dispatch(origin, std::move(request)); });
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

Json Host::Dispatch(const Origin& origin, Json request) {
  const std::string op = request.at("op");
  const Caller caller = Identify(origin, op == "guest" || op == "signIn" || op == "accounts");
  scheduler_.RunDue(*store_, origin.now);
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
  if (op == "signIn") return server.SignIn(ProvedEmail(request, origin.now));
  if (op == "link") return server.Link(ProvedEmail(request, origin.now));
  if (op == "signInAs") return server.SignInAs(request);
  if (op == "guest") {
    if (kind_ == Kind::Public) newGuests_.Take(origin.address, origin.now);
    return server.SignInAsGuest();
  }
  if (op == "signOut") {
    store_->EndToken(origin.token);
    return true;
  }
  if (op.starts_with("room.") && kind_ == Kind::Public) return ServeRoom(op, server.UserId(), request, origin.now);
  throw Refusal("there is no such request");
}

Caller Host::Identify(const Origin& origin, bool mayBeStale) {
  const std::string user = origin.token.empty() ? "" : store_->UserOfToken(origin.token).value_or("");
  if (kind_ == Kind::Public) requests_.Take(user.empty() ? "from " + origin.address : user, origin.now);
  if (user.empty() && !origin.token.empty() && !mayBeStale) throw UnknownToken();
  return {user, origin.isOperator || (!user.empty() && store_->IsOperator(user))};
}

Json Host::ServeRoom(const std::string& op, const std::string& user, const Json& request, DateTime now) {
  rooms_.DropTheSilent(now);
  if (op == "room.join") return rooms_.Join(user, request, now);
  if (op == "room.poll") return rooms_.Poll(user, request, now);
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

  passwordTries_.Take("from " + origin.address, origin.now);
  passwordTries_.Take(email, origin.now);
  const std::optional<StoredAccount> known = store_->AccountOf(email);
  lock.unlock();

  const std::string hash = isNew && !known ? HashPassword(password) : "";
  if (!isNew && !(known && IsPassword(password, known->passwordHash))) throw Refusal("The e-mail address or the password is wrong.");

  lock.lock();
  if (!isNew) return Prove(known->user, origin.now);
  if (known || store_->AccountOf(email)) throw Refusal("This e-mail address has an account already.");
  const StoredAccount account{{.Email = email}, hash};
  store_->PutAccount(account);
  return Prove(account.user, origin.now);
}

Json Host::StockAccounts(DateTime now) {
  SqlTransaction transaction = store_->Begin();
  Json accounts = Json::array();
  for (const auto& [name, email] : kStockAccounts) {
    const User user{"", name, email};
    if (!store_->AccountOf(email)) store_->PutAccount({user});
    accounts.push_back(Prove(user, now));
  }
  transaction.Commit();
  return accounts;
}

Json Host::Prove(const User& account, DateTime now) {
  std::erase_if(proofs_, [now](const auto& proof) { return proof.second.validUntil < now; });
  const std::string idToken = RandomId(kIdTokenDigits);
  proofs_[idToken] = {account.Email, now + kLifeOfProof};
  return {{"displayName", account.DisplayName}, {"email", account.Email}, {"idToken", idToken}};
}

// No Refusal: to a link, that would mean that the account has a player.
const std::string& Host::ProvedEmail(const Json& request, DateTime now) const {
  const auto proof = proofs_.find(request.at("idToken").get<std::string>());
  if (proof == proofs_.end() || proof->second.validUntil < now) throw std::runtime_error("the account must be chosen again");
  return proof->second.email;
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
