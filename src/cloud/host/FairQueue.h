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

// Serves one after the other, and next is always whoever has had least of its time lately: first among the addresses, since it costs little
// to be many behind one, and then among those behind it. So nobody need be refused: who asks for much waits for the others, and they hardly
// notice him.
//
// What a visitor will take is known only afterwards, so he is expected to take as much as the second dearest of his last visits. Otherwise
// many who each ask for something dear now and then would hold up those who never do. The very dearest tells nothing: any visit may take
// ten times as long as usual, because the machine was busy.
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
    TurnAway([](const Visitor&) { return true; });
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
  struct Account {
    Time rested;         // When all that has been taken will be forgiven.
    Seconds dearest{};   // How long that takes for the dearest of the last visits.
    Seconds expected{};  // And for the second dearest.
  };
  class Accounts {
   public:
    // So much is forgiven each second, and nobody ever owes more than takes `longest`. Whoever comes later has the others wait until he
    // owes as much.
    Accounts(double forgiven, Seconds longest) : forgiven_(forgiven), longest_(longest) {}

    Account Of(const std::string& name) const {
      const auto account = accounts_.find(name);
      return account == accounts_.end() ? Account() : account->second;
    }

    void Charge(const std::string& name, double work) {
      const Seconds untilForgiven(work / forgiven_);
      const Time now = Clock::now();
      if (accounts_.size() >= sweepAt_) {
        std::erase_if(accounts_, [now](const auto& account) { return account.second.rested + kRemembered < now; });
        sweepAt_ = 2 * accounts_.size() + 1024;
      }
      auto& [rested, dearest, expected] = accounts_[name];
      rested = std::min(std::max(rested, now) + untilForgiven, now + longest_);
      dearest *= kFading;
      expected = std::max(kFading * expected, std::min(dearest, untilForgiven));
      dearest = std::max(dearest, untilForgiven);
    }

   private:
    const double forgiven_;
    const Seconds longest_;
    std::unordered_map<std::string, Account> accounts_;
    size_t sweepAt_ = 0;
  };
  // All who wait behind one address.
  struct Crowd {
    Time rested;                         // As the address's account says.
    std::multimap<Time, Place> waiting;  // By their turns.
  };

  bool TakeTurn() {
    const std::scoped_lock lock(mutex_);
    const bool isFree = !isServing_ && crowds_.empty() && arrived_.empty() && !worker_.get_stop_token().stop_requested();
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
    const auto canServe = [this] { return !isServing_ && !(crowds_.empty() && arrived_.empty()); };
    while (changed_.wait(lock, stop, canServe) && !stop.stop_requested()) {
      isServing_ = true;
      const std::vector<Visitor*> arrived = std::exchange(arrived_, {});
      lock.unlock();
      for (Visitor* visitor : arrived) TakePlace(*visitor);
      Place next = TakeNext();
      if (ServeFor(next.payer, *next.visitor)) steps_.resume(*next.visitor);
      if (Clock::now() >= nextLook_) {
        TurnAway(steps_.isCutOff);
        nextLook_ = Clock::now() + kBetweenLooks;
      }
      lock.lock();
      isServing_ = false;
    }
  }

  void TakePlace(Visitor& visitor) {
    const Place place{&visitor, steps_.recognise(visitor), Clock::now()};
    Crowd& crowd = crowds_[place.payer.address];
    crowd.rested = addresses_.Of(place.payer.address).rested;
    crowd.waiting.emplace(TurnOf(place.payer, place.arrival), place);
  }

  void TurnAway(const std::function<bool(const Visitor&)>& isMeant) {
    for (auto& [address, crowd] : crowds_) {
      std::erase_if(crowd.waiting, [&](const auto& entry) {
        const bool goes = isMeant(*entry.second.visitor);
        if (goes) steps_.resume(*entry.second.visitor);
        return goes;
      });
    }
    std::erase_if(crowds_, [](const auto& crowd) { return crowd.second.waiting.empty(); });
  }

  Time TurnOf(const Payer& payer, Time arrival) const {
    const Account peer = peers_.Of(payer.peer);
    const Seconds owed = std::max(arrival, peer.rested) - arrival + 2 * peer.expected;
    return arrival + std::max(Seconds(), owed - kForgotten);
  }

  Place TakeNext() {
    const auto turnOf = [](const auto& crowd) {
      const auto& [turn, place] = *crowd.second.waiting.begin();
      return std::pair(std::max(crowd.second.rested, place.arrival), turn);
    };
    const auto crowd = std::ranges::min_element(crowds_, {}, turnOf);
    Place next = std::move(crowd->second.waiting.extract(crowd->second.waiting.begin()).mapped());
    if (crowd->second.waiting.empty()) crowds_.erase(crowd);
    return next;
  }

  bool ServeFor(Payer& payer, Visitor& visitor) {
    const double before = SecondsOfWork();
    bool isServed = true;
    Attempt([&] { isServed = steps_.serve(visitor, payer); });  // The queue goes on, whatever happens to one.
    Charge(payer, payer.share * (SecondsOfWork() - before));
    return isServed;
  }

  void Charge(const Payer& payer, double work) {
    peers_.Charge(payer.peer, work);
    addresses_.Charge(payer.address, work);
    const auto crowd = crowds_.find(payer.address);
    if (crowd == crowds_.end()) return;
    crowd->second.rested = addresses_.Of(payer.address).rested;
    // What else the peer has asked for now comes later.
    for (auto& waiting = crowd->second.waiting;;) {
      const auto& [turn, place] = *waiting.begin();
      const Time newTurn = TurnOf(place.payer, place.arrival);
      if (newTurn <= turn) return;
      auto first = waiting.extract(waiting.begin());
      first.key() = newTurn;
      waiting.insert(std::move(first));
    }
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

  std::map<std::string, Crowd> crowds_;  // By address.
  Accounts peers_{Limit::kWorkForgiven, std::chrono::minutes(1)};
  Accounts addresses_{Limit::kWorkForgivenToAddress, Seconds(1)};
  Time nextLook_{};
  std::jthread worker_;
};

}  // namespace cloud
