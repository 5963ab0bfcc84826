#include "framework/time/QxSequencer.h"

#include "framework/time/QxTime.h"

namespace {

QxSequencer::Command CommandOf(Qx::SeqComDelegate onExecute, float delay, bool lockSequence, int priority) {
  auto command = std::make_shared<QxSequenceCommand>();
  command->onExecute = std::move(onExecute);
  command->delay = delay;
  command->lockSequence = lockSequence;
  command->priority = priority;
  return command;
}

}  // namespace

void QxSequenceCommand::Execute() {
  if (onExecute) onExecute(*this);
  onVoidExecute();
}

QxSequencer::Command QxSequencer::Add(Command command) {
  const auto place =
      std::find_if(FirstWaiting(), commandList_.end(), [&](const Command& other) { return other->priority > command->priority; });
  return InsertAt(place, std::move(command));
}

QxSequencer::Command QxSequencer::Add(Qx::VoidDelegate onExecute, float delay, int priority) {
  Command command = CommandOf({}, delay, false, priority);
  command->onVoidExecute = std::move(onExecute);
  return Add(std::move(command));
}

QxSequencer::Command QxSequencer::Add(Qx::SeqComDelegate onExecute, float delay, bool lockSequence, int priority) {
  return Add(CommandOf(std::move(onExecute), delay, lockSequence, priority));
}

QxSequencer::Command QxSequencer::Insert(Command command) { return InsertAt(FirstWaiting(), std::move(command)); }

QxSequencer::Command QxSequencer::Insert(Qx::SeqComDelegate onExecute, float delay, bool lockSequence) {
  return Insert(CommandOf(std::move(onExecute), delay, lockSequence, 1));
}

QxSequencer::Command QxSequencer::InsertAt(std::deque<Command>::iterator place, Command command) {
  commandList_.insert(place, command);
  if (autoStart_) Resolve();
  return command;
}

// A command that unlocks itself while it runs is still the head, and must not be started again.
void QxSequencer::Resolve() {
  if (state_ != State::Ready || commandList_.empty() || running_) return;
  state_ = State::Resolving;
  if (const float delay = commandList_.front()->delay; delay != 0) return QxTime::Add(QX_METHOD(Execute), delay, 0);
  Execute();
}

void QxSequencer::Execute() {
  QxTime::Remove(QX_METHOD(Execute));
  running_ = CurrentCommand();
  if (running_->lockSequence) {
    state_ = State::Locked;
    running_->SetUnlockSequence(QX_METHOD(Unlock));
  }
  Guard(name, nullptr, [this] { running_->Execute(); });
  if (std::exchange(running_, nullptr) == CurrentCommand()) commandList_.pop_front();

  if (state_ == State::Locked && !commandList_.empty()) return;
  state_ = State::Ready;
  Resolve();
}

void QxSequencer::Unlock() {
  if (state_ != State::Locked) return;
  state_ = State::Ready;
  Resolve();
}

void QxSequencer::Clear() {
  QxTime::Remove(QX_METHOD(Execute));
  state_ = State::Ready;
  commandList_.clear();
}
