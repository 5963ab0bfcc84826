#pragma once

#include "cloud/host/ServerSide.h"

namespace cloud {

// Hears of trouble that no asker is told about. Called on any thread.
using OnFault = std::function<void(const std::string&)>;

// Does the seedings, and the jobs whose time has come. One that throws holds up nothing else, and is tried again a minute later.
class Scheduler {
 public:
  Scheduler(const ServerSide& side, OnFault onFault);

  void RunDue(Store& store, DateTime now);

 private:
  struct Entry {
    TimedJob job;
    DateTime done;
    DateTime nextTry;
  };

  std::vector<Entry> entries_;
  OnFault onFault_;
};

}  // namespace cloud
