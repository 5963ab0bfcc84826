/*
 * Runs coroutines as tasks: Start takes the first step, and ResumeDue and ResumeAtFrameEnd go on
 * with those whose wait is over. A task holds a chain of nested routines, from innermost_ outwards
 * through each promise's caller. Stopped tasks stay in the list until the frame end, so positions
 * hold while it is walked.
 */
#include "engine/core/Routine.h"

#include <cmath>

#include "engine/core/Component.h"
#include "engine/core/RoutineTask.h"
#include "engine/math/Numbers.h"

namespace {

// In the order of their starts, which is the order in which they resume.
std::vector<std::unique_ptr<RoutineTask>> tasks;
int64_t frameEnds = 0;

// Keeps a wait of 0.1 s at 6 frames, although that float is a hair more than a tenth.
constexpr float kSlack = 1e-3f * Time::kStep;

}  // namespace

RoutineTask::RoutineTask(Component* owner, Routine routine, Role role)
    : owner_(owner), ownerType_(owner ? &typeid(*owner) : nullptr), role_(role), outermost_(std::move(routine)) {
  if (owner_) ++owner_->routineCount_;
  Enter(outermost_->handle_);
}

RoutineHandle RoutineTask::Start(Component* owner, Routine routine, Role role) {
  if (owner && (owner->destroyed_ || (role == Role::Routine && !owner->object().IsActiveInHierarchy()))) return {};
  // Tasks live on the heap, so this pointer stays good when the first step starts others and the
  // vector grows.
  RoutineTask* task = tasks.emplace_back(new RoutineTask(owner, std::move(routine), role)).get();
  task->Resume();
  return RoutineHandle(task);
}

void RoutineTask::StopAll(Component& owner, Role role) {
  for (size_t i = 0; owner.routineCount_ > 0 && i < tasks.size(); ++i)
    if (tasks[i]->owner_ == &owner && tasks[i]->role_ == role) tasks[i]->Stop();
}

void RoutineTask::ResumeDue() {
  // A task started during the walk has already taken its first step and is left out.
  for (size_t i = 0, count = tasks.size(); i < count; ++i)
    if (tasks[i]->IsDue()) tasks[i]->Resume();
}

void RoutineTask::ResumeAtFrameEnd() {
  // Raised first, so a task that waits for a frame end again during this pass records the new
  // number and is held until the next pass.
  ++frameEnds;
  for (size_t i = 0, count = tasks.size(); i < count; ++i) {
    RoutineTask& task = *tasks[i];
    if (!task.stopped_ && task.waitKind_ == RoutineWait::Kind::FrameEnd && task.waitBegan_ < frameEnds) task.Resume();
  }
  std::erase_if(tasks, [](const auto& task) { return task->stopped_; });
}

void RoutineTask::Reset() {
  for (size_t i = 0; i < tasks.size(); ++i) tasks[i]->Stop();
  tasks.clear();
}

void RoutineTask::Stop() {
  stopped_ = true;
  if (owner_) --std::exchange(owner_, nullptr)->routineCount_;
  // A running coroutine cannot be destroyed from within; Resume calls Stop again once it has
  // suspended. Destroying the outermost one takes along the nested routines that its frame holds.
  if (!executing_) std::exchange(outermost_, std::nullopt);
}

void RoutineTask::Enter(Routine::Handle callee) {
  callee.promise().task = this;
  callee.promise().caller = std::exchange(innermost_, callee);
}

void RoutineTask::Wait(RoutineWait::Kind kind, float seconds) {
  waitKind_ = kind;
  waitBegan_ = kind == RoutineWait::Kind::FrameEnd ? frameEnds : Time::Frame();
  dueStep_ = Time::Steps();
  // A Frame wait adds no steps, so it is due as soon as IsDue sees another frame number.
  if (kind == RoutineWait::Kind::GameTime) dueStep_ += Saturate<int>(std::ceil((seconds - kSlack) * Time::kFramesPerSecond));
  dueRealTime_ = Time::RealNow() + seconds - kSlack;
}

bool RoutineTask::IsDue() const {
  if (stopped_ || waitKind_ == RoutineWait::Kind::FrameEnd || waitBegan_ == Time::Frame()) return false;
  return waitKind_ == RoutineWait::Kind::RealTime ? Time::RealNow() >= dueRealTime_ : Time::Steps() >= dueStep_;
}

// Calls and returns between routines go through this loop rather than the stack, so their number has no limit.
void RoutineTask::Resume() {
  executing_ = true;
  while (!stopped_) {
    // A changed innermost_ after the resume means a nested routine was entered, and the loop runs
    // it at once. If it is unchanged, the routine is waiting. If the routine is done, its caller
    // goes on.
    const Routine::Handle resumed = innermost_;
    resumed.resume();
    if (resumed.done()) {
      innermost_ = resumed.promise().caller;
      if (innermost_) continue;
      // Just the outermost error is reported here; a nested one is rethrown in its caller by
      // await_resume.
      if (const std::exception_ptr error = resumed.promise().error) Guard("routine", ownerType_, [&] { std::rethrow_exception(error); });
      stopped_ = true;
    } else if (innermost_ == resumed) {
      break;
    }
  }
  executing_ = false;
  if (stopped_) Stop();
}

void Routine::await_suspend(Handle caller) const { caller.promise().task->Enter(handle_); }

void RoutineWait::await_suspend(Routine::Handle routine) const { routine.promise().task->Wait(kind_, seconds_); }

bool RoutineHandle::IsRunning() const { return task_ && task_->IsRunning(); }

void RoutineHandle::Stop() const {
  if (task_) task_->Stop();
}

RoutineHandle Start(Component& owner, Routine routine) { return RoutineTask::Start(&owner, std::move(routine)); }

// A condition that already holds ends this without a wait, and the caller goes on in the same
// frame.
Routine Until(std::function<bool()> condition) {
  while (!condition()) co_await NextFrame();
}
