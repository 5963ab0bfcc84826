#pragma once

#include <condition_variable>
#include <deque>
#include <list>
#include <memory>
#include <mutex>
#include <optional>
#include <thread>

#include "cloud/Outcome.h"

namespace cloud {

// Carries the requests of one game to the server, one after the other, and the answers back to the main thread.
//
// With a worker, the disk is never touched inside a frame. Without one, a request is carried out by the next Pump and answered by the
// one after it, so that a headless run or a test goes the same way every time.
class Line {
 public:
  struct Request {
    std::function<void()> work;    // Runs, and is destroyed, on the worker.
    std::function<void()> answer;  // Runs, and is destroyed, on the main thread.
    int delayFrames = 0;
    // Later requests wait until this one has been answered and whatever the answer put first has been sent.
    bool holdsLine = false;
  };

  explicit Line(bool withWorker);

  void Send(Request request);
  // From the answer of a request that holds the line: goes before everything that is waiting.
  void SendFirst(Request request);

  // Nothing is under way, and no other thread will touch the cloud.
  bool IsStill() const { return !worker_.joinable() && sent_.empty(); }

  // Once a frame.
  void Pump();
  // Pumps until nothing is left, however late the answers were meant to come, or until the worker has taken too long.
  void Drain(std::optional<std::chrono::milliseconds> patience);

 private:
  struct Sent {
    Request request;
    long dueFrame;
    bool finished = false;
  };

  void Dispatch();
  void Answer(Sent& sent);
  void WorkOnNext(std::unique_lock<std::mutex>& lock);

  std::deque<Request> waiting_;
  std::list<Sent> sent_;
  bool held_ = false;
  long frame_ = 0;

  std::mutex mutex_;  // Guards `work_` and every `finished`.
  std::condition_variable_any changed_;
  std::deque<Sent*> work_;
  std::jthread worker_;
};

}  // namespace cloud
