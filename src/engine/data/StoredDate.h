#pragma once

#include "engine/data/DateTime.h"

// How any stored date counts that something waits for. One that lies ahead was written while a clock was wrong, and means never.
constexpr DateTime UnlessAhead(DateTime stored, DateTime now) {
  constexpr std::chrono::minutes kClocksDiffer(10);
  return stored <= now + kClocksDiffer ? stored : DateTime();
}
