#pragma once

#include <map>

#include "cloud/Outcome.h"

namespace cloud {

// Numbers and switches that are set on the server, all as text.
class RemoteValues {
 public:
  virtual ~RemoteValues() = default;

  virtual void SetDefaults(std::map<std::string, std::string> defaults) = 0;
  // Always asks the server. What comes back is not visible before Activate.
  virtual void Fetch(OnDone done) = 0;
  virtual void Activate() = 0;
  // The activated value, else the default, else an empty text.
  virtual std::string Text(const std::string& key) const = 0;
};

}  // namespace cloud
