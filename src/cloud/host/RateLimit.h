#pragma once

#include <string>
#include <unordered_map>

#include "engine/data/DateTime.h"

namespace cloud {

// Lets each key act `burst` times at once, and from then on once in every `interval`.
class RateLimit {
 public:
  RateLimit(int burst, TimeSpan interval) : burst_(burst), interval_(interval) {}

  // Throws when it is too much. That is no Refusal: waiting helps.
  void Take(const std::string& key, DateTime now);

 private:
  int burst_;
  TimeSpan interval_;
  std::unordered_map<std::string, DateTime> rested_;  // When each key will have its whole burst again.
  size_t sweepAt_ = 0;
};

}  // namespace cloud
