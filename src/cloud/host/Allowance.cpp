#include "cloud/host/Allowance.h"

#include <algorithm>
#include <stdexcept>

namespace cloud {

bool Allowance::IsUsedUp(const std::string& peer) const {
  const auto rested = rested_.find(peer);
  return rested != rested_.end() && rested->second - Clock::now() >= rate_.renewal;
}

void Allowance::Check(const std::string& peer) const {
  if (IsUsedUp(peer)) throw std::runtime_error(rate_.refusal);
}

void Allowance::Charge(const std::string& peer, double amount) {
  const Time now = Clock::now();
  if (rested_.size() >= sweepAt_) {
    std::erase_if(rested_, [now](const auto& entry) { return entry.second <= now; });
    sweepAt_ = 2 * rested_.size() + 1024;
  }
  Time& rested = rested_[peer];
  rested = std::max(rested, now) + amount / rate_.amount * rate_.renewal;
}

void Allowance::Take(const std::string& peer, double amount) {
  Check(peer);
  Charge(peer, amount);
}

}  // namespace cloud
