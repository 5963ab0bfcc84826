#pragma once

#include <exception>
#include <string>
#include <string_view>

#include "app/Upstairs.h"
#include "engine/core/Log.h"

// Whatever goes wrong on a bullet's way or in its target, the bullet has to get back to its pool. The error goes into the bug log
// under `tag`, and on to the engine's own net. Tells whether the step came to its end.
template <class Step>
bool GuardFlight(std::string_view tag, Step&& step) {
  return Guard("a bullet", nullptr, [&] {
    try {
      step();
    } catch (const std::exception& error) {
      Upstairs::ErrorCaught(std::string("Projectile : ?? ") + error.what(), tag);
      throw;
    }
  });
}
