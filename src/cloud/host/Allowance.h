#pragma once

#include <string>
#include <unordered_map>

#include "cloud/Limits.h"

namespace cloud {

// What each peer has left of a rate.
class Allowance {
 public:
  explicit Allowance(const Limit::Rate& rate) : rate_(rate) {}

  bool IsUsedUp(const std::string& peer) const;
  // Throws when nothing is left. That is no Refusal: waiting helps.
  void Check(const std::string& peer) const;
  // For what is known only afterwards. A peer may owe some of it, and then has nothing left for longer.
  void Charge(const std::string& peer, double amount);
  void Take(const std::string& peer, double amount = 1);

 private:
  // It only runs forward, so nobody is refused because the machine's time is put right.
  using Clock = std::chrono::steady_clock;
  using Time = std::chrono::time_point<Clock, std::chrono::duration<double>>;

  const Limit::Rate rate_;
  std::unordered_map<std::string, Time> rested_;  // When each peer will have the whole amount again.
  size_t sweepAt_ = 0;
};

}  // namespace cloud
