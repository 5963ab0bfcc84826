#pragma once

#include "cloud/Outcome.h"

namespace cloud {

// Short messages from the server to all players who care about a topic. They reach a running game only.
class Push {
 public:
  using Handler = std::function<void(const std::string& topic, const std::string& text)>;

  virtual ~Push() = default;

  // "daily" or "/topics/daily". Needs a signed-in player; subscribing twice does no harm.
  virtual void Subscribe(std::string topic, OnDone done) = 0;
  // There is one handler. Without it a message is logged.
  virtual void OnMessage(Handler handler) = 0;
};

}  // namespace cloud
