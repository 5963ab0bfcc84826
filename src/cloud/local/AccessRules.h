#pragma once

#include <optional>
#include <stdexcept>

#include "cloud/Snapshot.h"

namespace cloud {

// The server said no. The asker sees Status::Denied.
struct Refusal : std::runtime_error {
  using std::runtime_error::runtime_error;
};

// The user behind the token of a request; nothing when nobody is signed in.
using Caller = std::optional<std::string>;

// Who may do what. Each check throws Refusal; a collection without a rule is closed to everybody.
void CheckRead(const Caller& caller, const DocumentRef& document);
void CheckQuery(const Caller& caller, const std::string& collection);
// `after` is the whole document as the write would leave it.
void CheckWrite(const Caller& caller, const std::string& collection, const Snapshot& before, const Json& after);

}  // namespace cloud
