#pragma once

#include "cloud/host/ServerSide.h"

namespace cloud {

// The requests that need nothing but the store, each checked against the rules for one caller. They take a request's JSON and give the
// value of its reply, or throw.
class Server {
 public:
  Server(const ServerSide& side, ServerContext context) : side_(side), context_(std::move(context)) {}

  // Null when the document is still at the version that the request knows.
  Json Read(const Json& request);
  Json Find(const Json& request);
  // The new versions; null, with nothing written, when the document under "unchanged" is no longer at its version.
  Json Commit(Json request);
  // Takes analytics events, and gives the news for listeners and the push messages.
  Json Poll(const Json& request);
  Json Subscribe(const Json& request);

  Json Call(const Json& request);
  // The same as a web request: {"status", "body"}.
  Json Get(const Json& request);

  Json SignInAsGuest();
  Json SignInAs(const Json& request);
  // With the address of an account that has been proved.
  Json SignIn(const std::string& email);
  Json Link(const std::string& email);

  // Throws Refusal when nobody is signed in.
  const std::string& UserId() const;

 private:
  const Rule& ReadableRule(const DocumentRef& document) const;
  bool IsQuick(const Query& query) const;
  std::int64_t Apply(Json& write);
  std::optional<Snapshot> Change(const Json& watch);
  void TakeEvents(const Json& events);
  const ServerFunction* FunctionNamed(const std::string& name) const;
  std::string Run(const ServerFunction& function, Json argument);
  Json LogIn(const User& user);

  const ServerSide& side_;
  ServerContext context_;
};

}  // namespace cloud
