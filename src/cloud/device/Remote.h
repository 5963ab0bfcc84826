#pragma once

#include <chrono>

#include "cloud/Protocol.h"
#include "cloud/device/Http.h"

namespace cloud {

// Whether the place of a cloud is given as an address rather than a file.
bool IsAddress(std::string_view place);

// The way to a cloud on another machine. It rides out a short break: a read is repeated, and so is a request that never left.
class Remote {
 public:
  // Throws std::invalid_argument for anything but "https://host[:port]", and "http://" with this machine.
  Remote(std::string address, const std::filesystem::path& authority);

  const std::string& Address() const { return address_; }

  // Blocks until the reply is there, or throws.
  Json Exchange(const std::string& token, const Json& request);

  // Any thread may call these. The game stops its player when the cloud is unreachable, so that takes seconds of failures.
  bool IsReachable() const;
  void Cancel() { http_.Cancel(); }

 private:
  using Clock = std::chrono::steady_clock;

  Json ExchangeOnce(const std::string& token, const Json& request);

  std::string address_;
  Http http_;
  std::atomic<Clock::time_point> failingSince_ = Clock::time_point::max();
};

}  // namespace cloud
