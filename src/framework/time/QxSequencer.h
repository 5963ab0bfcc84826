#pragma once

#include <deque>
#include <memory>
#include <string>
#include <utility>

#include "framework/core/Delegates.h"

class QxCommand {
 public:
  std::string name = "Untitled Command";

  virtual ~QxCommand() = default;
  virtual void Execute() {}
};

class QxSequenceCommand : public QxCommand {
 public:
  // Free for the caller.
  int id = 0;
  // Lower ones run earlier.
  int priority = 1;
  // Seconds of the Game space.
  float delay = 0;
  // The next command waits until this one is unlocked.
  bool lockSequence = false;
  Qx::SeqComDelegate onExecute;
  Qx::VoidDelegate onVoidExecute;

  void SetUnlockSequence(Qx::VoidDelegate onUnlock) { onUnlock_ = std::move(onUnlock); }
  void Execute() override;
  // Has an effect only once.
  void Unlock() { std::exchange(onUnlock_, {})(); }

 private:
  Qx::VoidDelegate onUnlock_;
};

// Runs commands one after another, each after its delay.
class QxSequencer : public Tracked {
 public:
  using Command = std::shared_ptr<QxSequenceCommand>;
  enum class State { Ready, Resolving, Locked };

  const std::string name;

  // Without `autoStart` nothing runs until Resolve is called.
  QxSequencer(std::string sequencerName, bool autoStart) : name(std::move(sequencerName)), autoStart_(autoStart) {}

  // Behind all of the same or a lower priority, and never before the one that is running.
  Command Add(Command command);
  Command Add(Qx::VoidDelegate onExecute, float delay, int priority);
  Command Add(Qx::SeqComDelegate onExecute, float delay, bool lockSequence, int priority);
  // At the front.
  Command Insert(Command command);
  Command Insert(Qx::SeqComDelegate onExecute, float delay, bool lockSequence);

  Command CurrentCommand() const { return commandList_.empty() ? nullptr : commandList_.front(); }
  State state() const { return state_; }

  void Resolve();
  void Unlock();
  void Clear();

 private:
  void Execute();
  Command InsertAt(std::deque<Command>::iterator place, Command command);
  std::deque<Command>::iterator FirstWaiting() { return commandList_.begin() + (running_ && running_ == CurrentCommand()); }

  bool autoStart_;
  std::deque<Command> commandList_;
  State state_ = State::Ready;
  Command running_;
};
