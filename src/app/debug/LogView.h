#pragma once

#include <deque>

#include "engine/ui/Widget.h"

class ScrollList;

// The latest lines of the log, in their colours, on a dark ground. It listens while it is hidden too.
class LogView : public Widget {
 public:
  Ref<ScrollList> list;

  LogView();
  void Arrange() override;

 private:
  std::deque<std::string> unshown_;
};

LogView& AddLogView(Object& parent, Box box);
