#pragma once

#include "cloud/Outcome.h"
#include "cloud/Snapshot.h"

namespace cloud {

struct WebReply {
  int httpStatus = 0;
  std::string body;
};

// Work that the server does for the game.
class Functions {
 public:
  virtual ~Functions() = default;

  // Where Get goes, such as "https://functions.example". Empty: to the cloud itself.
  virtual void SetHost(std::string host) = 0;

  // Calls a function by name with a map; the answer is a text.
  virtual void Call(std::string name, const Json& request, OnResult<std::string> answer) = 0;
  // Calls it as a web address: GET <host>/<name>?text=<text>. A network error fails; an answer of the host is Ok whatever its status.
  virtual void Get(std::string name, std::string text, OnResult<WebReply> answer) = 0;
  // The bytes of one of the cloud's own files, such as "Avatar/avatar%2001.jpg". Denied for any other address.
  virtual void Download(std::string address, OnResult<std::string> answer) = 0;
};

}  // namespace cloud
