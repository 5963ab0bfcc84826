#pragma once

#include "cloud/host/Access.h"
#include "cloud/host/Store.h"
#include "engine/data/DateTime.h"

namespace cloud {

struct ServerContext {
  Store& store;
  DateTime now;
  Caller caller;
};

// Reached by Functions::Call, and by Functions::Get, whose text arrives as {"text": ...}. A Refusal answers a Get with status 403, and
// after NotYet a game asks again. Any other error is the function's own fault, of which the operator reads.
struct ServerFunction {
  std::string name;
  Who who;
  std::function<std::string(const ServerContext& server, const Json& request)> run;
  // What it is told must not be lost: after a fault, games ask again until somebody has mended it. Of others it is a refusal.
  bool isForReports = false;
};

// When a job was last due.
DateTime EveryTenMinutes(DateTime now);
DateTime Daily(DateTime now);
DateTime OnMonday(DateTime now);

// Nothing may be running at its time, so a job is done by the first request after it; once, however many times were missed.
// `previous` is the `due` of its last run, and DateTime() in a new cloud or one whose clock has been ahead.
struct TimedJob {
  std::string name;
  DateTime (*lastDue)(DateTime now);
  std::function<void(const ServerContext& server, DateTime due, DateTime previous)> run;
};

// Done once in the life of a cloud, before any job.
struct Seeding {
  std::string name;
  std::function<void(const ServerContext& server)> run;
};

// All that makes a cloud this game's cloud. A function, job or seeding is one transaction, undone if it throws, and is not bound by the
// rules. It runs away from the main thread: it owns what it needs, and uses neither assets, nor the log, nor the game's random streams.
struct ServerSide {
  std::vector<Rule> rules;
  std::vector<ServerFunction> functions;
  std::vector<TimedJob> jobs;  // Those that are due together run in this order.
  std::vector<Seeding> seedings;
  // Queries on collections that grow with the number of players. Their limits and `equals` play no part. Players may sort and filter in no
  // other way.
  std::vector<Query> indexes;
  // The files that Functions::Download gives.
  std::filesystem::path storage;
};

}  // namespace cloud
