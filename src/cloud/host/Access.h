#pragma once

#include <vector>

#include "cloud/Protocol.h"

namespace cloud {

// Who is behind the token of a request.
struct Caller {
  std::string id;           // Empty when nobody is signed in, and in a job.
  bool isOperator = false;  // Runs this cloud, and is bound by no rule.
};

enum class Who {
  Anyone,
  SignedIn,
  Owner,     // The document's id is the caller's.
  Operator,  // No player: only the server's own code, and whoever runs it.
};

struct ServerContext;

// Looks at what a player is about to store, and throws Refusal. `after` is the whole document as the write would leave it.
using WriteCheck = std::function<void(const ServerContext& server, const DocumentRef& document, const Snapshot& before, const Json& after)>;

struct Rule {
  std::vector<std::string_view> collections;
  Who read;
  Who write;
  WriteCheck check = nullptr;
  size_t maxBytes = 64 << 10;
  // Fields that only the server changes, each with the value it has in a new document.
  Json serverFields = Json::object();
};

// Whether the caller is let in by who they are, without a look into the document.
bool Admits(Who who, const Caller& caller, std::string_view documentId = {});

// Each throws Refusal. A collection without a rule is closed to everybody.
const Rule& RuleOf(const std::vector<Rule>& rules, const std::string& collection);
void CheckRead(const Rule& rule, const Caller& caller, const DocumentRef& document);
void CheckWrite(const Rule& rule, const ServerContext& server, const DocumentRef& document, const Snapshot& before, const Json& after);

}  // namespace cloud
