#pragma once

#include <string>

#include "engine/core/Component.h"
#include "engine/data/Actions.h"
#include "engine/data/Fields.h"

// Three ways to wait without holding up a frame: for the server's time, for any web address, and for the clock.
class WebRequestTest : public Component {
 public:
  std::string uri = "http://127.0.0.1:8080/getCurrentDateUTCTime";

  void DisplayTime() const;
  Routine GetRequest() const;
  Routine DisplayCurrentInfoAsync() const;

  void OnStart() override;

  FIELDS(uri);
  ACTIONS(DisplayTime, GetRequest, DisplayCurrentInfoAsync);

 private:
  static Routine WaitAndApologizeAsync(int& result);
};
