#pragma once

#include "engine/data/Fields.h"

// A length of time as the player's time banks store it. The parts need not be in range: 90 minutes is fine.
struct ConvertedTimeSpan {
  int day = 0;
  int hours = 0;
  int minutes = 0;
  int seconds = 0;

  bool operator==(const ConvertedTimeSpan&) const = default;

  FIELDS(day, hours, minutes, seconds);
};
