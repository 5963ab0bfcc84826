#pragma once

#include <algorithm>
#include <concepts>
#include <utility>

#include "engine/data/DateTime.h"

// How everybody counts from a date that was written down earlier. The clock may have been wrong then, or may be wrong now: ahead or
// behind, by hours or by years. That costs a player nothing and pays nothing. Time in which the computer slept has passed like any other;
// what only lasts while the game runs is measured with Time::RealNow().

// As much as two clocks may differ that are both right.
inline constexpr std::chrono::minutes kClocksDiffer(10);

// For what waits for a date. One that lies ahead was written while a clock was wrong, and means never.
constexpr DateTime UnlessAhead(DateTime stored, DateTime now) { return stored <= now + kClocksDiffer ? stored : DateTime(); }

// What is left of a rest that began at that date, such as the one between two adverts.
constexpr TimeSpan RestLeft(DateTime since, TimeSpan length, DateTime now) {
  return std::clamp(UnlessAhead(since, now) + length - now, TimeSpan::zero(), length);
}

// Up to when something has been paid that grows with time, such as an income.
struct PaidTime {
  DateTime until;
  // By how much the clock was set back. Either it had been ahead, and that much was paid too early, or it is behind now, and will gain as
  // much when it is set right. Both end with the next jump of that size, which is not paid.
  TimeSpan setBack{};

  TimeSpan Due(DateTime now) {
    if (until - now > kClocksDiffer) setBack += std::exchange(until, now) - now;
    const TimeSpan passed = std::max(now - until, TimeSpan::zero());
    if (passed + kClocksDiffer >= setBack) until = until + std::min(std::exchange(setBack, {}), passed);
    return std::max(now - until, TimeSpan::zero());
  }
  // Call with what was due, or with less to leave a rest of it.
  void Pay(TimeSpan due, DateTime now) { until = now - (Due(now) - due); }
  // Pays all that is due, and tells how much it was.
  TimeSpan Take(DateTime now) {
    const TimeSpan due = Due(now);
    until = now;
    return due;
  }
};

// For what belongs to a day or a week, such as a count. Makes `running` the record of the present one, which begins as `fresh`. The one
// before is kept, since a clock that was ahead may have ended its week too early: set right, it goes on where it stood.
template <class Record>
void TurnTo(Record& running, Record& other, Record fresh, const std::predicate<const Record&> auto& isOfThePresent) {
  if (isOfThePresent(running)) return;
  std::swap(running, other);
  if (!isOfThePresent(running)) running = std::move(fresh);
}
