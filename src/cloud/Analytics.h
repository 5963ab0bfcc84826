#pragma once

#include <map>
#include <string>

namespace cloud {

class Analytics {
 public:
  virtual ~Analytics() = default;

  // There is no answer, and no connection is needed: the latest events wait for one, and for a signed-in player.
  virtual void LogEvent(std::string name, std::map<std::string, std::string> parameters = {}) = 0;
};

}  // namespace cloud
