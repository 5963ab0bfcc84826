#pragma once

#include <atomic>
#include <mutex>

#include "cloud/host/Allowance.h"
#include "cloud/host/RoomHall.h"
#include "cloud/host/Scheduler.h"

namespace cloud {

class Server;

// What is known of a request besides its text.
struct Origin {
  std::string token;
  DateTime now;
  std::string address;           // Of a request from the network.
  bool isOperator = false;       // Only the game that has the file open can say so of itself.
  std::optional<Caller> caller;  // Once it has been recognised.
};

// One cloud, as it answers requests: inside a game, or behind HttpServer.
class Host {
 public:
  enum class Kind {
    Embedded,  // Whoever can open the file is trusted: stock accounts without passwords, no rates, and no rooms.
    Public,
  };

  Host(Kind kind, std::unique_ptr<Store> store, ServerSide side, std::string_view appVersion, OnFault onFault);

  // The reply to a request (see Protocol.h). Any thread may call it, with anything.
  Json Serve(const Origin& origin, Json request);

  // Serve in steps, for who answers many at once.
  struct Reply {
    Json message;
    bool awaitsDisk = false;                 // Hold it back until Flush has returned.
    std::optional<Credentials> credentials;  // Let CheckPassword answer instead.
  };
  // Finds out who asks, and gives a name for whoever is to pay for the request. Does the jobs that are due, so that nobody pays for them.
  std::string Recognise(Origin& origin);
  Reply Prepare(const Origin& origin, Json request);
  // Takes a tenth of a second, but holds up no other request. Only one thread at a time may call it.
  Reply CheckPassword(const Origin& origin, const Credentials& credentials);
  // Waits once for all replies so far, and holds up no other request. Gives what to answer instead when the disk has failed.
  std::optional<Json> Flush();
  // Call it when those who waited for a Flush have their replies.
  void ShortenLog();

  // While this stays the same, so does the answer to any question. Runs the jobs that are due. Throws SqlError.
  std::int64_t Revision(DateTime now);

 private:
  // Good for one sign-in, as long as the account keeps the password that was given.
  struct Proof {
    std::string email;
    std::string passwordHash;
    DateTime validUntil;
  };

  // The reply with what `work` returns or throws. Trouble with the file is the operator's business, too.
  Json Answer(const std::function<Json()>& work);
  void PublishVersion(std::string_view appVersion);
  // With the lock held.
  Caller CallerOf(const Origin& origin);
  Json Dispatch(const Origin& origin, const Caller& caller, Json request);
  Json ServeRoom(const std::string& op, const std::string& user, const Json& request, DateTime now);

  Credentials CheckedCredentials(const Origin& origin, const Json& request) const;
  void CheckTries(const Origin& origin, const std::string& email) const;
  Json StockAccounts(DateTime now);
  Json Prove(const StoredAccount& account, DateTime now);
  Json SignInWithProof(Server& server, const Json& request, const Origin& origin);

  const Kind kind_;
  const ServerSide side_;
  const OnFault onFault_;
  std::atomic<std::chrono::steady_clock::time_point> nextReport_{};
  std::mutex mutex_;  // Guards all below.
  std::unique_ptr<Store> store_;
  Scheduler scheduler_;
  RoomHall rooms_;
  std::map<std::string, Proof> proofs_;  // By id token.
  Allowance newPlayers_{Limit::kNewPlayers}, passwords_{Limit::kPasswords}, analytics_{Limit::kEventsOfPlayer};
};

// Gives the account a new password, which it returns, and signs its player out everywhere. Throws for an unknown address.
std::string ResetPassword(Store& store, const std::string& email);

}  // namespace cloud
