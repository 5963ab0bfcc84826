#include "engine/core/Component.h"

#include "engine/core/Lifecycle.h"
#include "engine/core/RoutineTask.h"

namespace {

Routine CallLater(float seconds, std::function<void()> action) {
  co_await Seconds(seconds);
  action();
}

}  // namespace

Component::~Component() {
  StopAllRoutines();
  CancelDelayedCalls();
}

void Component::SetEnabled(bool enabled) {
  if (std::exchange(enabled_, enabled) != enabled && object_) Lifecycle::Refresh(*this);
}

void Component::StopAllRoutines() { RoutineTask::StopAll(*this, RoutineTask::Role::Routine); }

RoutineHandle Component::After(float seconds, std::function<void()> action) {
  return RoutineTask::Start(this, CallLater(seconds, std::move(action)), RoutineTask::Role::DelayedCall);
}

void Component::CancelDelayedCalls() { RoutineTask::StopAll(*this, RoutineTask::Role::DelayedCall); }
