#pragma once

#include <cstdint>
#include <optional>
#include <typeinfo>

#include "engine/core/Routine.h"

// The engine's record of one started routine: the chain of routines that call each other, and what the innermost waits for.
class RoutineTask : public Tracked {
 public:
  // A delayed call is a routine that does not mind its object being switched off.
  enum class Role { Routine, DelayedCall };

  // Without an owner it runs until it ends or the engine does.
  static RoutineHandle Start(Component* owner, Routine routine, Role role = Role::Routine);
  static void StopAll(Component& owner, Role role);
  static void ResumeDue();
  static void ResumeAtFrameEnd();
  static void Reset();

  bool IsRunning() const { return !stopped_; }
  void Stop();

  void Enter(Routine::Handle callee);
  void Wait(RoutineWait::Kind kind, float seconds);

 private:
  RoutineTask(Component* owner, Routine routine, Role role);
  bool IsDue() const;
  void Resume();

  Component* owner_;
  const std::type_info* ownerType_;
  Role role_;
  std::optional<Routine> outermost_;
  Routine::Handle innermost_;
  bool executing_ = false;
  bool stopped_ = false;

  RoutineWait::Kind waitKind_ = RoutineWait::Kind::Frame;
  // The frame, or the end of a frame, in which the wait began: it never ends in the same one.
  int64_t waitBegan_ = 0;
  int64_t dueStep_ = 0;
  double dueRealTime_ = 0;
};
