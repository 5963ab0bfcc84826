#pragma once

#include <atomic>
#include <mutex>
#include <span>

#include "cloud/host/PeerLimits.h"
#include "cloud/host/RoomHall.h"
#include "cloud/host/Scheduler.h"

namespace cloud {

class Server;

// What is known of a request besides its text.
struct Origin {
  std::string token;
  DateTime now;
  std::string address;      // Of a request from the network.
  bool isOperator = false;  // Only the game that has the file open can say so of itself.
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
  // Serve in two steps, for who answers many at once. A reply that awaits the disk is held back until Flush has had it, which waits once
  // for all of them and holds up no other request. Should the disk fail, they become faults.
  struct Reply {
    Json message;
    bool awaitsDisk = false;
  };
  Reply Prepare(const Origin& origin, Json request);
  void Flush(std::span<Reply* const> replies);

  // While this stays the same, so does the answer to any question. Runs the jobs that are due. Throws SqlError.
  std::int64_t Revision(DateTime now);

  // Such a request hashes a password. It holds up no other, but only one at a time should be served.
  static bool IsSlow(const Json& request);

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
  // With the lock held. Finds out who asks, and whether they have not had too much already.
  Json Receive(const Origin& origin, Json request, std::unique_lock<std::mutex>& lock);
  Json Dispatch(const Origin& origin, const Caller& caller, Json request);
  Json ServeRoom(const std::string& op, const std::string& user, const Json& request, DateTime now);

  // Lets go of the lock while it hashes.
  Json CheckPassword(const Origin& origin, const Json& request, std::unique_lock<std::mutex>& lock);
  Json StockAccounts(DateTime now);
  Json Prove(const StoredAccount& account, DateTime now);
  Json SignInWithProof(Server& server, const Json& request, DateTime now);

  const Kind kind_;
  const ServerSide side_;
  const OnFault onFault_;
  std::atomic<std::chrono::steady_clock::time_point> nextReport_{};
  std::mutex mutex_;  // Guards all below.
  std::unique_ptr<Store> store_;
  Scheduler scheduler_;
  RoomHall rooms_;
  std::map<std::string, Proof> proofs_;  // By id token.
  PeerLimits limits_;
};

// Gives the account a new password, which it returns, and signs its player out everywhere. Throws for an unknown address.
std::string ResetPassword(Store& store, const std::string& email);

}  // namespace cloud
