#include "cloud/host/Scheduler.h"

#include <fmt/format.h>

#include "engine/data/StoredDate.h"

namespace cloud {
namespace {

// That in which the game was made. A clock that says an earlier one is wrong, as some are until the network has set them.
constexpr int kFirstYear = 2026;
constexpr std::chrono::minutes kPauseAfterFault(1);
constexpr std::chrono::days kLifeOfEvents(30);

DateTime Once(DateTime /*now*/) { return DateTime(TimeSpan(1)); }

void TidyUp(const ServerContext& server, DateTime due, DateTime /*previous*/) { server.store.ForgetEventsBefore(due - kLifeOfEvents); }

void RunUnlessDone(const TimedJob& job, Store& store, DateTime now, DateTime due) {
  const auto lastRun = [&] {
    const DateTime stored = store.LastRun(job.name);
    return now.Split().year < kFirstYear ? stored : UnlessAhead(stored, now);
  };
  if (lastRun() >= due) return;
  SqlTransaction transaction = store.Begin();
  const DateTime previous = lastRun();
  if (previous >= due) return;  // Another game on this file was quicker.
  job.run({store, now}, due, previous);
  store.SetLastRun(job.name, due);
  transaction.Commit();
}

}  // namespace

Scheduler::Scheduler(const ServerSide& side, OnFault onFault) : onFault_(std::move(onFault)) {
  for (const Seeding& seeding : side.seedings) {
    const auto run = [seed = seeding.run](const ServerContext& server, DateTime, DateTime) { seed(server); };
    entries_.push_back({{"seed " + seeding.name, Once, run}});
  }
  entries_.push_back({{"tidy up", Daily, TidyUp}});
  for (const TimedJob& job : side.jobs) entries_.push_back({job});
}

void Scheduler::RunDue(Store& store, DateTime now) {
  for (Entry& entry : entries_) {
    const DateTime due = entry.job.lastDue(now);
    if (due == entry.done || now < UnlessAhead(entry.nextTry, now)) continue;
    if (const Outcome outcome = Attempt([&] { RunUnlessDone(entry.job, store, now, due); }); outcome.Ok()) {
      entry.done = due;
    } else {
      entry.nextTry = now + kPauseAfterFault;
      onFault_(fmt::format("The cloud's job \"{}\" failed: {}", entry.job.name, outcome.error));
    }
  }
}

}  // namespace cloud
