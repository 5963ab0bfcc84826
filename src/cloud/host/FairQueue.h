#pragma once

#include <condition_variable>
#include <ctime>
#include <functional>
#include <map>
#include <mutex>
#include <string>
#include <thread>
#include <unordered_map>
#include <vector>

#include "cloud/Protocol.h"

namespace cloud {

// Who pays for a visitor's time, where he asks from, and how much of the time he pays.
struct Payer {
  std::string peer;
  std::string address;
  double share = 1;
};

// Serves one after the other, and next is always whoever has had least of its time lately. So nobody need be refused: who asks for much
// waits for the others, and they hardly notice him.
//
// What a visitor will take is known only afterwards, so he is expected to take as much as the second dearest of his last visits, and of his
// address's. Otherwise many who each ask for something dear now and then would hold up those who never do, and it costs little to be many.
// The very dearest tells nothing: any visit may take ten times as long as usual, because the machine was busy.
template <class Visitor>
class FairQueue {
 public:
  struct Steps {
    std::function<Payer(Visitor&)> recognise;
    // Gives false when the visitor has gone on to somewhere else. May change the share.
    std::function<bool(Visitor&, Payer&)> serve;
    // For a visitor who has to wait, and for when he has been served after that, or turned away.
    std::function<void(Visitor&)> suspend, resume;
    // Whether a waiting visitor has been cut off. He is turned away soon, or a crowd that waits would keep all connections.
    std::function<bool(const Visitor&)> isCutOff;
  };

  explicit FairQueue(Steps steps) : steps_(std::move(steps)), worker_([this](const std::stop_token& stop) { Work(stop); }) {}

  // Mostly nobody else is here. Then a visitor who owes little is served at once, on the thread that brings him, because waking another
  // takes longer than most requests. Gives false, and he is no longer the caller's, when he has to wait or has gone on.
  [[nodiscard]] bool Serve(Visitor& visitor) {
    if (!TakeTurn()) return Add(visitor), false;
    Payer payer = steps_.recognise(visitor);
    const Time now = Clock::now();
    const bool isNext = TurnOf(payer, now) - now < kNearly;
    const bool isServed = isNext && ServeFor(payer, visitor);
    GiveTurn();
    if (!isNext) Add(visitor);
    return isServed;
  }

  // The visitor will be served on the queue's thread.
  void Add(Visitor& visitor) {
    const std::scoped_lock lock(mutex_);
    steps_.suspend(visitor);
    if (worker_.get_stop_token().stop_requested()) return steps_.resume(visitor);
    arrived_.push_back(&visitor);
    changed_.notify_one();
  }

  // Turns away all that wait, and whoever comes later.
  void Close() {
    worker_.request_stop();
    worker_.join();
    std::unique_lock lock(mutex_);
    changed_.wait(lock, [this] { return !isServing_; });
    for (Visitor* visitor : arrived_) steps_.resume(*visitor);
    for (const auto& [rested, place] : waiting_) steps_.resume(*place.visitor);
  }

 private:
  using Clock = std::chrono::steady_clock;
  using Seconds = std::chrono::duration<double>;
  using Time = std::chrono::time_point<Clock, Seconds>;

  static constexpr Seconds kNearly{2};
  static constexpr Seconds kForgotten{1};  // So much may be owed or expected before it counts. A player's saves take less.
  static constexpr std::chrono::minutes kRemembered{10};
  static constexpr double kFading = .95;  // Of what is expected, with each visit.
  static constexpr std::chrono::milliseconds kBetweenLooks{100};

  struct Place {
    Visitor* visitor;
    Payer payer;
    Time arrival;
  };
  struct Peer {
    Time rested;         // When all that it has taken will be forgiven.
    Seconds dearest{};   // How long that takes for the dearest of its last visits.
    Seconds expected{};  // And for the second dearest.

    void Note(Seconds untilForgiven) {
      dearest *= kFading;
      expected = std::max(kFading * expected, std::min(dearest, untilForgiven));
      dearest = std::max(dearest, untilForgiven);
    }
  };

  bool TakeTurn() {
    const std::scoped_lock lock(mutex_);
    const bool isFree = !isServing_ && waiting_.empty() && arrived_.empty() && !worker_.get_stop_token().stop_requested();
    isServing_ |= isFree;
    return isFree;
  }

  void GiveTurn() {
    const std::scoped_lock lock(mutex_);
    isServing_ = false;
    changed_.notify_one();
  }

  void Work(const std::stop_token& stop) {
    std::unique_lock lock(mutex_);
    const auto canServe = [this] { return !isServing_ && !(waiting_.empty() && arrived_.empty()); };
    while (changed_.wait(lock, stop, canServe) && !stop.stop_requested()) {
      isServing_ = true;
      const std::vector<Visitor*> arrived = std::exchange(arrived_, {});
      lock.unlock();
      for (Visitor* visitor : arrived) TakePlace(*visitor);
      Place next = TakeNext();
      if (ServeFor(next.payer, *next.visitor)) steps_.resume(*next.visitor);
      if (Clock::now() >= nextLook_) TurnAwayTheCutOff();
      lock.lock();
      isServing_ = false;
    }
  }

  void TakePlace(Visitor& visitor) {
    const Place place{&visitor, steps_.recognise(visitor), Clock::now()};
    waiting_.emplace(TurnOf(place.payer, place.arrival), place);
  }

  void TurnAwayTheCutOff() {
    std::erase_if(waiting_, [this](const auto& entry) {
      const bool isCutOff = steps_.isCutOff(*entry.second.visitor);
      if (isCutOff) steps_.resume(*entry.second.visitor);
      return isCutOff;
    });
    nextLook_ = Clock::now() + kBetweenLooks;
  }

  Time TurnOf(const Payer& payer, Time arrival) const {
    const auto known = [this](const std::string& name) {
      const auto peer = peers_.find(name);
      return peer == peers_.end() ? Peer() : peer->second;
    };
    const Peer peer = known(payer.peer);
    const Seconds owed = std::max(arrival, peer.rested) - arrival + 2 * (peer.expected + known(payer.address).expected);
    return arrival + std::max(Seconds(), owed - kForgotten);
  }

  Place TakeNext() {
    for (;;) {
      auto first = waiting_.extract(waiting_.begin());
      const Time turn = TurnOf(first.mapped().payer, first.mapped().arrival);
      if (turn <= first.key()) return std::move(first.mapped());
      first.key() = turn;  // The peer has been served meanwhile.
      waiting_.insert(std::move(first));
    }
  }

  bool ServeFor(Payer& payer, Visitor& visitor) {
    const double before = SecondsOfWork();
    bool isServed = true;
    Attempt([&] { isServed = steps_.serve(visitor, payer); });  // The queue goes on, whatever happens to one.
    Charge(payer, payer.share * (SecondsOfWork() - before) / Limit::kWorkForgiven);
    return isServed;
  }

  void Charge(const Payer& payer, double untilForgiven) {
    const Time now = Clock::now();
    if (peers_.size() >= sweepAt_) {
      std::erase_if(peers_, [now](const auto& peer) { return peer.second.rested + kRemembered < now; });
      sweepAt_ = 2 * peers_.size() + 1024;
    }
    const auto visit = [&](const std::string& name, Seconds debt) {
      Peer& peer = peers_[name];
      peer.rested = std::max(peer.rested, now) + debt;
      peer.Note(Seconds(untilForgiven));
    };
    visit(payer.peer, Seconds(untilForgiven));
    // An address owes nothing itself: it may be a school.
    if (payer.address != payer.peer) visit(payer.address, {});
  }

  static double SecondsOfWork() {
    timespec used{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &used);
    return static_cast<double>(used.tv_sec) + static_cast<double>(used.tv_nsec) / 1e9;
  }

  const Steps steps_;
  std::mutex mutex_;
  std::condition_variable_any changed_;
  std::vector<Visitor*> arrived_;
  bool isServing_ = false;  // Whoever serves, on whatever thread, has all below to himself.

  std::multimap<Time, Place> waiting_;  // By their turns.
  std::unordered_map<std::string, Peer> peers_;
  size_t sweepAt_ = 0;
  Time nextLook_{};
  std::jthread worker_;
};

}  // namespace cloud
