#pragma once

#include <span>

#include "cloud/local/AccessRules.h"
#include "cloud/local/Store.h"
#include "engine/data/DateTime.h"

// The server's side of the game: what the cloud holds before anybody plays, its functions, and what it does at set times. All of it
// runs inside a transaction and is not bound by the access rules. A feature that needs a server adds its lines to ServerSide.cpp.
namespace cloud {

struct ServerContext {
  Store& store;
  DateTime now;
  Caller caller;
};

struct ServerFunction {
  std::string_view name;
  std::string (*run)(const ServerContext& server, const Json& request);
};

// Nothing runs while no game does, so a job is done by the first request after its time; once, however many times were missed.
struct TimedJob {
  std::string_view name;
  DateTime (*lastDue)(DateTime now);
  void (*run)(const ServerContext& server, DateTime due);
};

// Whenever a game opens the cloud file.
void SetUpServer(Store& store, std::string_view appVersion);
std::span<const ServerFunction> ServerFunctions();
std::span<const TimedJob> TimedJobs();

}  // namespace cloud
