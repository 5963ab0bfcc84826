#pragma once

#include <chrono>
#include <cstdint>
#include <string>
#include <unordered_map>

namespace cloud {

// An amount of something for each peer: all of it at once, and from then on as it comes back. `refusal` is what a peer reads who has none
// left.
class Allowance {
 public:
  using Seconds = std::chrono::duration<double>;

  Allowance(double amount, Seconds renewal, const char* refusal) : secondsOfOne_(renewal / amount), renewal_(renewal), refusal_(refusal) {}

  // Throws when nothing is left. That is no Refusal: waiting helps.
  void Check(const std::string& peer) const;
  // For what is known only afterwards. A peer may owe some of it, and then has nothing left for longer.
  void Charge(const std::string& peer, double amount);
  void Take(const std::string& peer, double amount = 1);

 private:
  // It only runs forward, so nobody is refused because the machine's time is put right.
  using Clock = std::chrono::steady_clock;
  using Time = std::chrono::time_point<Clock, Seconds>;

  Seconds secondsOfOne_;
  Seconds renewal_;
  const char* refusal_;
  std::unordered_map<std::string, Time> rested_;  // When each peer will have the whole amount again.
  size_t sweepAt_ = 0;
};

// How much one peer may take of a server. Whoever takes more is refused or cut off, and the others notice nothing. A peer is a player, or
// an address as long as nobody has signed in.
struct PeerLimits {
  // Host charges every request for these, whatever it asks for, so a new kind of request has its limits from the start.
  Allowance requests{300, std::chrono::seconds(6), "too many requests, try again later"};
  Allowance work{1, std::chrono::seconds(20), "that was much work for the server, try again later"};    // Seconds of a processor.
  Allowance disk{4 << 20, std::chrono::days(1), "you have stored too much today, try again tomorrow"};  // Bytes by which the file grows.
  Allowance roomEvents{1000, std::chrono::seconds(10), "too many events at once, try again in a second"};
  static constexpr size_t kTopics = 16;

  // Of one address. Behind it may be a school.
  Allowance newPlayers{40, std::chrono::minutes(40), "many players have joined from your network, wait a minute"};
  Allowance passwords{10, std::chrono::minutes(5), "too many tries, wait half a minute"};
  static constexpr unsigned kConnections = 100;

  // Of all peers together.
  static constexpr size_t kArrivingBytes = 64 << 20;      // Of unfinished requests. Who holds most loses it first.
  static constexpr std::int64_t kEventsKept = 1'000'000;  // Of analytics. The oldest go first.

  // Call before a request. Throws when the peer has none left of what every request takes.
  void Admit(const std::string& peer) {
    requests.Take(peer);
    work.Check(peer);
    disk.Check(peer);
  }
};

}  // namespace cloud
