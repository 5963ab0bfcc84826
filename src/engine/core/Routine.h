#pragma once

#include <coroutine>
#include <exception>
#include <functional>
#include <utility>

#include "engine/core/Ref.h"

class Component;
class RoutineTask;

// Work that is spread over frames:
//
//   Routine Refill() { while (mana < max) { co_await Seconds(1); mana += 10; } }
//   StartRoutine(Refill());
//
// A routine waits for Seconds, RealSeconds, NextFrame, EndOfFrame, Until, or another Routine, which then runs as part of it (and whose
// errors it may catch). It outlives the call that made it, so it takes its parameters by value or as Ref, and is never a lambda
// with captures.
class [[nodiscard]] Routine {
 public:
  struct promise_type;
  using Handle = std::coroutine_handle<promise_type>;

  struct promise_type {
    RoutineTask* task = nullptr;
    Handle caller;
    std::exception_ptr error;

    Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { error = std::current_exception(); }
  };

  Routine(Routine&& other) noexcept : handle_(std::exchange(other.handle_, {})) {}
  Routine& operator=(Routine other) noexcept {
    std::swap(handle_, other.handle_);
    return *this;
  }
  ~Routine() {
    if (handle_) handle_.destroy();
  }

  bool await_ready() const { return false; }
  void await_suspend(Handle caller) const;
  void await_resume() const {
    if (handle_.promise().error) std::rethrow_exception(handle_.promise().error);
  }

 private:
  friend class RoutineTask;
  explicit Routine(Handle handle) : handle_(handle) {}

  Handle handle_;
};

// A started routine. An empty handle, and that of a routine that has ended, are harmless.
class RoutineHandle {
 public:
  RoutineHandle() = default;
  explicit RoutineHandle(Ref<RoutineTask> task) : task_(task) {}

  bool IsRunning() const;
  explicit operator bool() const { return IsRunning(); }

  // It never resumes. A routine that stops itself runs on to its next wait.
  void Stop() const;

 private:
  Ref<RoutineTask> task_;
};

// Runs the first step inside this call. The routine ends with its owner, or when the owner's object is switched off (switching off only
// the component lets it go on). On an object that is off, nothing starts.
RoutineHandle Start(Component& owner, Routine routine);

// What all waits share. Each of them really suspends, also for 0 seconds.
class RoutineWait {
 public:
  enum class Kind { GameTime, RealTime, Frame, FrameEnd };

  bool await_ready() const { return false; }
  void await_suspend(Routine::Handle routine) const;
  void await_resume() const {}

 protected:
  explicit RoutineWait(Kind kind, float seconds = 0) : kind_(kind), seconds_(seconds) {}

 private:
  Kind kind_;
  float seconds_;
};

// Game time: none passes while the game is paused.
struct Seconds : RoutineWait {
  explicit Seconds(float seconds) : RoutineWait(Kind::GameTime, seconds) {}
};

struct RealSeconds : RoutineWait {
  explicit RealSeconds(float seconds) : RoutineWait(Kind::RealTime, seconds) {}
};

struct NextFrame : RoutineWait {
  NextFrame() : RoutineWait(Kind::Frame) {}
};

// After the drawing of this frame; from there, of the next one.
struct EndOfFrame : RoutineWait {
  EndOfFrame() : RoutineWait(Kind::FrameEnd) {}
};

// Asks at once and then in every frame. Capture by reference: the waiting routine's variables stay alive, and g++ 12 destroys a
// temporary lambda's copies twice when it stands in a co_await.
Routine Until(std::function<bool()> condition);
