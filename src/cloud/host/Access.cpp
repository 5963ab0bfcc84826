#include "cloud/host/Access.h"

#include <fmt/format.h>

#include <algorithm>

#include "cloud/host/ServerSide.h"

namespace cloud {

bool Admits(Who who, const Caller& caller, std::string_view documentId) {
  if (who == Who::Anyone || caller.isOperator) return true;
  return !caller.id.empty() && (who == Who::SignedIn || (who == Who::Owner && caller.id == documentId));
}

const Rule& RuleOf(const std::vector<Rule>& rules, const std::string& collection) {
  for (const Rule& rule : rules) {
    if (std::ranges::count(rule.collections, collection) > 0) return rule;
  }
  throw Refusal(fmt::format("there is no collection \"{}\"", collection));
}

void CheckRead(const Rule& rule, const Caller& caller, const DocumentRef& document) {
  if (document.id.empty() || !Admits(rule.read, caller, document.id))
    throw Refusal(fmt::format("not allowed to read this document of \"{}\"", document.collection));
}

void CheckWrite(const Rule& rule, const ServerContext& server, const DocumentRef& document, const Snapshot& before, const Json& after) {
  const Caller& caller = server.caller;
  if (document.id.empty() || !Admits(rule.write, caller, document.id))
    throw Refusal(fmt::format("not allowed to write this document of \"{}\"", document.collection));
  if (caller.isOperator) return;

  for (const auto& [field, initial] : rule.serverFields.items()) {
    if (after.value(field, initial) != before.Data().value(field, initial))
      throw Refusal(fmt::format("only the server changes \"{}\"", field));
  }
  if (rule.check) rule.check(server, document, before, after);
}

}  // namespace cloud
