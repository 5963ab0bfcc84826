#include "cloud/host/RateLimit.h"

#include <stdexcept>

namespace cloud {

void RateLimit::Take(const std::string& key, DateTime now) {
  if (rested_.size() >= sweepAt_) {
    std::erase_if(rested_, [now](const auto& entry) { return entry.second <= now; });
    sweepAt_ = 2 * rested_.size() + 1024;
  }
  DateTime& rested = rested_[key];
  const DateTime next = std::max(rested, now) + interval_;
  if (next - now > interval_ * burst_) throw std::runtime_error("too many requests, try again later");
  rested = next;
}

}  // namespace cloud
