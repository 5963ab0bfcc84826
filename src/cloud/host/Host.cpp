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
  // One that was copied often has blanks at its ends. A no-break one is two bytes, of which no address has either.
  constexpr std::string_view kBlanks = " \t\r\n\u00A0";
  email.erase(email.find_last_not_of(kBlanks) + 1);
  email.erase(0, email.find_first_not_of(kBlanks));
  std::ranges::transform(email, email.begin(), [](unsigned char c) { return static_cast<char>(std::tolower(c)); });
  const auto isPlain = [](unsigned char c) { return std::isgraph(c) && c != '<' && c != '>'; };
  if (email.size() > Limit::kIdBytes || std::ranges::count(email, '@') != 1 || email.starts_with('@') || email.ends_with('@') ||
      !std::ranges::all_of(email, isPlain))
    throw Refusal("That is no e-mail address.");
  return email;
}

// What counts a little for an address counts in full for its tries at one account. So who guesses a friend's password keeps nobody else
// from signing in beside him, and nobody keeps an account's owner out from elsewhere.
constexpr double kShareOfAddress = .1;
std::string TriesAt(const std::string& email, const Origin& origin) { return fmt::format("{} {}", origin.address, email); }

// Each function is reported once, however often it fails. A full disk or a lock is no fault of its own.
ServerSide WithFaultsReported(ServerSide side, const OnFault& onFault) {
  for (ServerFunction& function : side.functions) {
    function.run = [function, onFault, isReported = false](const ServerContext& server, const Json& request) mutable {
      try {
        return function.run(server, request);
      } catch (const Refusal&) {
        throw;
      } catch (const NotYet&) {
        throw;
      } catch (const SqlError&) {
        throw;
      } catch (const std::exception& error) {
        if (!std::exchange(isReported, true)) onFault(fmt::format("The cloud's function \"{}\" failed: {}", function.name, error.what()));
        constexpr char kRegret[] = "The server could not do this. Try again later.";
        if (function.isForReports) throw NotYet(kRegret);
        throw Refusal(kRegret);
      }
    };
  }
  return side;
}

}  // namespace

Host::Host(Kind kind, std::unique_ptr<Store> store, ServerSide side, std::string_view appVersion, OnFault onFault)
    : kind_(kind),
      side_(WithFaultsReported(std::move(side), onFault)),
      onFault_(std::move(onFault)),
      store_(std::move(store)),
      scheduler_(side_, onFault_) {
  if (kind_ == Kind::Public) store_->DeferFlushing();
  SqlTransaction transaction = store_->Begin();
  PublishVersion(appVersion);
  for (const Query& query : side_.indexes) store_->AddIndex(query);
  transaction.Commit();
}

// A server's release is its own version. Nobody publishes to an embedded cloud, so there it is the newest game that has opened it.
void Host::PublishVersion(std::string_view appVersion) {
  const DocumentRef document{"game_version", "current_version"};
  const std::string release = store_->Get(document).Text("currentVersion");
  if (release == appVersion || (kind_ == Kind::Embedded && VersionNumbers(release) > VersionNumbers(appVersion))) return;
  store_->Put(document, {{"currentVersion", appVersion}, {"currentVersions", Json::array()}});
}

Json Host::Serve(const Origin& origin, Json request) {
  Reply reply = Prepare(origin, std::move(request));
  if (reply.credentials) reply = CheckPassword(origin, *reply.credentials);
  const std::optional<Json> fault = reply.awaitsDisk ? Flush() : std::nullopt;
  return fault ? *fault : std::move(reply.message);
}

std::string Host::Recognise(Origin& origin) {
  const std::scoped_lock lock(mutex_);
  Attempt([&] {
    const SqlReading reading = store_->Read();
    origin.caller = CallerOf(origin);
  });  // Prepare tries again, and says why not.
  return origin.caller && !origin.caller->id.empty() ? origin.caller->id : origin.address;
}

Host::Reply Host::Prepare(const Origin& origin, Json request) {
  const std::scoped_lock lock(mutex_);
  Reply reply;
  reply.message = Answer([&] {
    const SqlReading reading = store_->Read();
    const Caller caller = origin.caller ? *origin.caller : CallerOf(origin);
    const std::string op = request.at("op");
    const bool mayBeStale = op == "guest" || op == "signIn" || op == "accounts" || op == "password";
    if (caller.id.empty() && !origin.token.empty() && !mayBeStale) throw UnknownToken();
    if (op != "password") return Dispatch(origin, caller, std::move(request));
    reply.credentials = CheckedCredentials(origin, request);
    return Json();
  });
  reply.awaitsDisk = store_->TakeNeedOfFlush();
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

std::optional<Json> Host::Flush() {
  Json flushed = Answer([this] {
    store_->Flush();
    return true;
  });
  return flushed.contains("fault") ? std::optional(std::move(flushed)) : std::nullopt;
}

void Host::ShortenLog() {
  Attempt([this] { store_->ShortenLog(mutex_); });  // If that fails, the next Flush sees to it, and reports what is wrong.
}

std::int64_t Host::Revision(DateTime now) {
  const std::lock_guard lock(mutex_);
  scheduler_.RunDue(*store_, now);
  return store_->Revision();
}

Caller Host::CallerOf(const Origin& origin) {
  scheduler_.RunDue(*store_, origin.now);
  const std::string user = origin.token.empty() ? "" : store_->UserOfToken(origin.token).value_or("");
  return {user, origin.isOperator || (!user.empty() && store_->IsOperator(user))};
}

Json Host::Dispatch(const Origin& origin, const Caller& caller, Json request) {
  const std::string op = request.at("op");
  const bool hasRates = kind_ == Kind::Public;
  Server server(side_, {*store_, origin.now, caller});
  if (op == "read") return server.Read(request);
  if (op == "find") return server.Find(request);
  if (op == "commit") return server.Commit(std::move(request));
  if (op == "poll") {
    if (hasRates && request.contains("events")) {
      if (analytics_.IsUsedUp(caller.id))
        request.erase("events");
      else
        analytics_.Charge(caller.id, static_cast<double>(request["events"].size()));
    }
    return server.Poll(request);
  }
  if (op == "subscribe") return server.Subscribe(request);
  if (op == "call") return server.Call(request);
  if (op == "get") return server.Get(request);
  if (op == "file") return ReadStoredFile(side_.storage, request.at("address").get<std::string>());

  if (op == "accounts" && kind_ == Kind::Embedded) return StockAccounts(origin.now);
  if (op == "signIn" || op == "link") return SignInWithProof(server, request, origin);
  if (op == "signInAs") return server.SignInAs(request);
  if (op == "guest") {
    if (hasRates) newPlayers_.Take(origin.address);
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
  if (op == "room.poll") return rooms_.Poll(user, request, now);
  if (op == "room.lobby") return rooms_.OpenRooms();
  if (op != "room.leave") throw Refusal("there is no such request");
  rooms_.Leave(user);
  return true;
}

// --- Accounts

Credentials Host::CheckedCredentials(const Origin& origin, const Json& request) const {
  if (kind_ != Kind::Public) throw Refusal("there is no such request");
  const Credentials credentials{CheckedEmail(request.at("email")), request.at("password"), request.at("isNew")};
  if (credentials.password.size() > Limit::kIdBytes) throw Refusal("That password is too long.");
  if (credentials.isNew && credentials.password.size() < kShortestPassword) throw Refusal("A password needs at least 8 characters.");
  CheckTries(origin, credentials.email);
  return credentials;
}

void Host::CheckTries(const Origin& origin, const std::string& email) const {
  passwords_.Check(origin.address);
  passwords_.Check(TriesAt(email, origin));
}

Host::Reply Host::CheckPassword(const Origin& origin, const Credentials& credentials) {
  const auto& [email, password, isNew] = credentials;
  Reply reply;
  reply.message = Answer([&] {
    std::unique_lock lock(mutex_);
    CheckTries(origin, email);  // Others of this address may have been served since it was let in.
    passwords_.Charge(origin.address, kShareOfAddress);
    const std::optional<StoredAccount> known = store_->AccountOf(email);
    if (isNew && known) throw Refusal("This e-mail address has an account already.");

    lock.unlock();
    const std::string newHash = isNew ? HashPassword(password) : "";
    const bool isRight = isNew || IsPassword(password, known ? known->passwordHash : "");
    lock.lock();
    if (!isRight) {
      passwords_.Charge(TriesAt(email, origin), 1);
      throw Refusal("The e-mail address or the password is wrong.");
    }
    const StoredAccount account = isNew ? StoredAccount{{.Email = email}, newHash} : *known;
    if (isNew) store_->PutAccount(account);
    reply.awaitsDisk = store_->TakeNeedOfFlush();
    return Prove(account, origin.now);
  });
  return reply;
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

Json Host::SignInWithProof(Server& server, const Json& request, const Origin& origin) {
  const auto proof = proofs_.find(request.at("idToken").get<std::string>());
  const bool isGood = proof != proofs_.end() && proof->second.validUntil >= origin.now;
  const std::optional<StoredAccount> account = isGood ? store_->AccountOf(proof->second.email) : std::nullopt;
  // No Refusal: to a link, that would mean that the account has a player.
  if (!account || account->passwordHash != proof->second.passwordHash) throw std::runtime_error("the account must be chosen again");
  const bool isLink = request.at("op") == "link";
  if (!isLink && account->user.UserId.empty() && kind_ == Kind::Public) newPlayers_.Take(origin.address);
  Json login = isLink ? server.Link(account->user.Email) : server.SignIn(account->user.Email);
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
