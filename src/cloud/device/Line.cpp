#include "cloud/device/Line.h"

#include "engine/core/Log.h"

namespace cloud {

Line::Line(bool withWorker) {
  if (!withWorker) return;
  worker_ = std::jthread([this](std::stop_token stop) {
    std::unique_lock lock(mutex_);
    while (changed_.wait(lock, stop, [this] { return !work_.empty(); })) WorkOnNext(lock);
  });
}

void Line::Send(Request request) {
  waiting_.push_back(std::move(request));
  Dispatch();
}

void Line::SendFirst(Request request) { waiting_.push_front(std::move(request)); }

void Line::Dispatch() {
  for (; !held_ && !waiting_.empty(); waiting_.pop_front()) {
    Request& request = waiting_.front();
    held_ = request.holdsLine;
    const long dueFrame = frame_ + 1 + request.delayFrames;
    Sent& sent = sent_.emplace_back(std::move(request), dueFrame);
    std::unique_lock lock(mutex_);
    work_.push_back(&sent);
    lock.unlock();
    changed_.notify_all();
  }
}

void Line::WorkOnNext(std::unique_lock<std::mutex>& lock) {
  Sent& sent = *work_.front();
  lock.unlock();
  std::function<void()> work = std::exchange(sent.request.work, nullptr);
  work();
  lock.lock();
  sent.finished = true;
  work_.pop_front();
  lock.unlock();
  changed_.notify_all();
  work = nullptr;  // It may own a whole document, and the answer need not wait until that is freed.
  lock.lock();
}

void Line::Pump() {
  ++frame_;
  if (sent_.empty()) return;

  std::list<Sent> due;
  std::unique_lock lock(mutex_);
  for (auto next = sent_.begin(); next != sent_.end();) {
    const auto sent = next++;
    if (sent->finished && sent->dueFrame <= frame_) due.splice(due.end(), sent_, sent);
  }
  lock.unlock();

  for (Sent& sent : due) Answer(sent);

  if (worker_.joinable()) return;
  lock.lock();
  while (!work_.empty()) WorkOnNext(lock);
}

void Line::Answer(Sent& sent) {
  Guard("answer of the cloud", nullptr, sent.request.answer);
  if (!sent.request.holdsLine) return;
  held_ = false;
  Dispatch();
}

void Line::Drain(std::optional<std::chrono::milliseconds> patience) {
  using Clock = std::chrono::steady_clock;
  const Clock::time_point latest = patience ? Clock::now() + *patience : Clock::time_point::max();
  while (!sent_.empty() && Clock::now() < latest) {
    if (worker_.joinable()) {
      std::unique_lock lock(mutex_);
      changed_.wait_until(lock, latest, [this] { return work_.empty(); });
    }
    Pump();
  }
}

}  // namespace cloud
