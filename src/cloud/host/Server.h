#pragma once

#include "cloud/Documents.h"
#include "cloud/host/ServerSide.h"

namespace cloud {

// What a device keeps of a sign-in.
struct Login {
  User user;
  std::string token;
};

// Serves one request: finds the caller by the token, does the timed jobs that are due, and checks each access against the rules.
// Throws Refusal, or whatever the store throws.
class Server {
 public:
  Server(Store& store, const ServerSide& side, const std::string& token, DateTime now, bool isOperator);

  Snapshot Read(const DocumentRef& document);
  std::vector<Snapshot> Find(const Query& query);
  void Commit(const Batch& writes);
  // Writes nothing and returns false when `document` is no longer at `version`.
  bool CommitIfUnchanged(const DocumentRef& document, std::int64_t version, const Batch& writes);
  // The states after the one a listener has seen; the present one when it has seen none.
  std::vector<Snapshot> Changes(const DocumentRef& document, std::optional<std::int64_t> seenVersion);

  std::vector<Account> Accounts() { return context_.store.Accounts(); }
  Login SignInAsGuest();
  Login SignIn(const std::string& idToken);
  User Link(const std::string& idToken);

  // Nothing when there is no such function.
  std::optional<std::string> Call(std::string_view name, const Json& request);
  std::string File(const std::string& address) const;
  void LogEvent(const std::string& name, const Json& parameters);

 private:
  void RunDueJobs();
  void Apply(const Write& write);
  User UserOfAccount(const std::string& idToken);

  const ServerSide& side_;
  ServerContext context_;
};

// Whenever a game opens the cloud file.
void SetUpServer(Store& store, std::string_view appVersion);

}  // namespace cloud
