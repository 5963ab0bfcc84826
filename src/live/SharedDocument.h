#pragma once

#include <optional>

#include "cloud/Snapshot.h"
#include "engine/data/Json.h"

// The record in a document that somebody else has written; none if it is missing or not of that shape.
template <class Record>
std::optional<Record> Decode(const cloud::Snapshot& snapshot) {
  Record record;
  if (!snapshot.Exists() || !FromJson(snapshot.Data(), record).empty()) return std::nullopt;
  return record;
}
