#pragma once

#include "cloud/Cloud.h"
#include "cloud/host/Server.h"
#include "cloud/local/Line.h"

namespace cloud {

struct Settings {
  std::filesystem::path dataFolder;  // This device.
  std::filesystem::path file;        // The cloud. Empty: in the data folder.
  bool withWorker = false;           // See Line.
  ServerSide serverSide;
};

// Trouble on demand, for tests. To try a lost connection in the running game, put a file named "offline" into the data folder.
struct Faults {
  bool offline = false;
  int failNext = 0;         // So many of the next requests fail.
  int delayNext = 0;        // The next request is answered so many frames late.
  bool dropAnswer = false;  // The next request is carried out, but reported as failed.
};

// What one request carries with it through all its steps.
struct Ticket {
  std::string token;
  bool fails = false;
  bool dropsAnswer = false;
  int delayFrames = 0;
  bool holdsLine = false;
  bool goesFirst = false;
};

// One game's end of the connection to the local cloud, shared by all its services.
class Client final : public Connection {
 public:
  // A file that cannot be opened is reported, and every request then fails.
  explicit Client(const Settings& settings);

  Faults faults;
  std::string token;

  bool IsReachable() const override;
  void WaitForAnswers() override { line_.Drain(); }
  std::string TakeNotice() override { return std::exchange(notice_, {}); }
  void Pump() { line_.Pump(); }

  // Whoever can open a cloud file may run it. From now on no access rule binds this game.
  void GrantOperator() { isOperator_ = true; }

  // Of the cloud file.
  const std::string& Identity() const { return identity_; }

  // For a request of the game: uses up the faults that wait for the next one.
  Ticket NewTicket();

  // Runs `work` against the server, away from the main thread, so it must own all it uses.
  template <class T>
  void Ask(const Ticket& ticket, std::function<T(Server&)> work, OnResult<T> answer) {
    const auto result = std::make_shared<Result<T>>();
    Send(
        ticket, result, [result, work = std::move(work)](Server& server) { result->value = work(server); },
        [result, answer = std::move(answer)] {
          if (answer) answer(*result);
        });
  }

 private:
  void Send(const Ticket& ticket, std::shared_ptr<Outcome> outcome, std::function<void(Server&)> work, std::function<void()> answer);

  std::filesystem::path offlineSwitch_;
  ServerSide side_;
  bool isOperator_ = false;
  std::string identity_;
  std::string notice_;
  std::optional<Store> store_;
  Line line_;  // Last, so that its worker has ended before the store goes.
};

// Runs `work` and turns what it throws into an outcome.
Outcome Attempt(const std::function<void()>& work);

}  // namespace cloud
