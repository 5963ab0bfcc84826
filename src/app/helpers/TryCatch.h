#pragma once

#include <exception>
#include <string>
#include <string_view>

#include "app/Upstairs.h"
#include "engine/core/Log.h"

// For a step whose failure must not stop what follows it. The error goes into the bug log, after `lead` and under `tag`, and on to the
// engine's own net. Tells whether the step came to its end.
template <class Step>
bool TryCatch(std::string_view tag, std::string_view lead, Step&& step) {
  return Guard(tag, nullptr, [&] {
    try {
      step();
    } catch (const std::exception& error) {
      Upstairs::ErrorCaught(std::string(lead) + error.what(), tag);
      throw;
    }
  });
}
