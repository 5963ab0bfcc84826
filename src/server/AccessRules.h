#pragma once

#include "cloud/host/Access.h"
#include "engine/data/Json.h"

// Who may read and write what.
std::vector<cloud::Rule> AccessRules();

// For a document that other players' games read.
template <class Record>
void MustDecodeAs(const cloud::ServerContext&, const cloud::DocumentRef&, const cloud::Snapshot& /*before*/, const Json& after) {
  Record record;
  if (const std::vector<std::string> problems = FromJson(after, record); !problems.empty()) throw cloud::Refusal(problems.front());
}
