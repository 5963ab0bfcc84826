#pragma once

#include <condition_variable>
#include <ctime>
#include <functional>
#include <map>
#include <mutex>
#include <thread>
#include <vector>

#include "cloud/host/Allowance.h"

namespace cloud {

// Serves one after the other, and next is always whoever has had least of its time lately. So nobody need be refused: who asks for much waits
// for the others, and they hardly notice him.
template <class Visitor>
class FairQueue {
 public:
  struct Steps {
    // Names the peer who pays for the visitor's time.
    std::function<std::string(Visitor&)> recognise;
    // Gives false when the visitor has gone on to somewhere else.
    std::function<bool(Visitor&)> serve;
    // For a visitor who has to wait, and for when he has been served after that, or turned away.
    std::function<void(Visitor&)> suspend, resume;
  };

  explicit FairQueue(Steps steps) : steps_(std::move(steps)), worker_([this](const std::stop_token& stop) { Work(stop); }) {}

  // Mostly nobody else is here. Then a visitor who owes nothing is served at once, on the thread that brings him, because waking another
  // takes longer than most requests. Gives false, and he is no longer the caller's, when he has to wait or has gone on.
  [[nodiscard]] bool Serve(Visitor& visitor) {
    if (!TakeTurn()) return Add(visitor), false;
    const std::string peer = steps_.recognise(visitor);
    const bool owesNothing = spent_.RestedAt(peer) <= Allowance::Clock::now();
    const bool isServed = owesNothing && ServeFor(peer, visitor);
    GiveTurn();
    if (!owesNothing) Add(visitor);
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
  struct Place {
    Visitor* visitor;
    std::string peer;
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
      const Place next = TakeNext();
      if (ServeFor(next.peer, *next.visitor)) steps_.resume(*next.visitor);
      lock.lock();
      isServing_ = false;
    }
  }

  void TakePlace(Visitor& visitor) {
    const std::string peer = steps_.recognise(visitor);
    waiting_.emplace(std::max(Allowance::Time(Allowance::Clock::now()), spent_.RestedAt(peer)), Place{&visitor, peer});
  }

  Place TakeNext() {
    for (;;) {
      auto first = waiting_.extract(waiting_.begin());
      const Allowance::Time rested = spent_.RestedAt(first.mapped().peer);
      if (rested <= first.key()) return std::move(first.mapped());
      first.key() = rested;  // Another request of this peer has been served meanwhile.
      waiting_.insert(std::move(first));
    }
  }

  bool ServeFor(const std::string& peer, Visitor& visitor) {
    const double before = SecondsOfWork();
    const bool isServed = steps_.serve(visitor);
    spent_.Charge(peer, SecondsOfWork() - before);
    return isServed;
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
  bool isServing_ = false;  // Whoever serves, on whatever thread, has the two below to himself.

  Allowance spent_{Limit::kWork};
  // By the time of arrival, or the later one at which their peers owe nothing any more.
  std::multimap<Allowance::Time, Place> waiting_;
  std::jthread worker_;
};

}  // namespace cloud
