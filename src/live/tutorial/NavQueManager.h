#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "live/tutorial/NavigatorStep.h"

// Has the steps that are due shown one at a time, each when its stage is on the screen. It never takes away a window that would not come
// back: it waits until the player has closed it.
class NavQueManager : public Component {
 public:
  // A step that is already waiting, or being shown, is not added again.
  void AddQue(const NavigatorStep& step, float delay);
  // Nothing is shown, and nothing waits.
  bool IsIdle() const { return !run_; }

 private:
  struct Entry {
    NavigatorStep step;
    // In game time.
    float dueAt;
  };

  Routine Run();

  std::vector<Entry> ques_;
  RoutineHandle run_;
};
