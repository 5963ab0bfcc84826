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

// Serves one after the other on a thread of its own, and next is always whoever has had least of that thread lately. So nobody need be
// refused: who asks for much waits for the others, and they hardly notice him.
template <class Visitor>
class FairQueue {
 public:
  // Both run on the queue's thread. `whoIs` names a peer, who pays for the time that `serve` takes.
  FairQueue(std::function<std::string(Visitor&)> whoIs, std::function<void(Visitor&)> serve)
      : whoIs_(std::move(whoIs)), serve_(std::move(serve)), worker_([this](const std::stop_token& stop) { Work(stop); }) {}

  // False when the queue has closed.
  [[nodiscard]] bool Add(Visitor& visitor) {
    const std::scoped_lock lock(mutex_);
    if (worker_.get_stop_token().stop_requested()) return false;
    arrived_.push_back(&visitor);
    changed_.notify_one();
    return true;
  }

  // Gives those that were still waiting.
  std::vector<Visitor*> Close() {
    std::unique_lock lock(mutex_);
    worker_.request_stop();
    lock.unlock();
    worker_.join();
    for (const auto& [rested, place] : waiting_) arrived_.push_back(place.visitor);
    return std::move(arrived_);
  }

 private:
  struct Place {
    Visitor* visitor;
    std::string peer;
  };

  void Work(const std::stop_token& stop) {
    while (TakeIn(stop)) {
      const Place next = TakeNext();
      const double before = SecondsOfWork();
      serve_(*next.visitor);
      spent_.Charge(next.peer, SecondsOfWork() - before);
    }
  }

  // Waits until somebody is here. False when the queue has closed.
  bool TakeIn(const std::stop_token& stop) {
    std::unique_lock lock(mutex_);
    if (waiting_.empty()) changed_.wait(lock, stop, [this] { return !arrived_.empty(); });
    const std::vector<Visitor*> arrived = std::exchange(arrived_, {});
    lock.unlock();
    for (Visitor* visitor : arrived) {
      const std::string peer = whoIs_(*visitor);
      waiting_.emplace(std::max(Allowance::Time(Allowance::Clock::now()), spent_.RestedAt(peer)), Place{visitor, peer});
    }
    return !stop.stop_requested();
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

  static double SecondsOfWork() {
    timespec used{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &used);
    return static_cast<double>(used.tv_sec) + static_cast<double>(used.tv_nsec) / 1e9;
  }

  const std::function<std::string(Visitor&)> whoIs_;
  const std::function<void(Visitor&)> serve_;
  Allowance spent_{Limit::kWork};
  // By the time of arrival, or the later one at which their peers owe nothing any more.
  std::multimap<Allowance::Time, Place> waiting_;

  std::mutex mutex_;
  std::condition_variable_any changed_;
  std::vector<Visitor*> arrived_;
  std::jthread worker_;
};

}  // namespace cloud
