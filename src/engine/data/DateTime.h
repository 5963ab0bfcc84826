#pragma once

#include <chrono>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// A length of time in ticks of 100 ns. Any std::chrono duration down to that size converts to it: `now + std::chrono::hours(2)`.
using TimeSpan = std::chrono::duration<int64_t, std::ratio<1, 10'000'000>>;

constexpr double TotalSeconds(TimeSpan span) { return std::chrono::duration<double>(span).count(); }
TimeSpan FromSeconds(double seconds);

// A moment in UTC, in the Gregorian calendar. The default is the earliest one, the start of the year 1, and stands for "never".
class DateTime {
 public:
  struct Parts {
    int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0;
  };

  constexpr DateTime() = default;
  constexpr explicit DateTime(TimeSpan sinceYearOne) : sinceYearOne_(sinceYearOne) {}
  static DateTime Of(const Parts& parts);

  // The device's clock, which may jump. A headless run has a virtual one: it starts at a fixed date and follows Time::RealNow().
  static DateTime UtcNow();
  // Moves the virtual clock, forwards or back.
  static void ShiftVirtualClock(TimeSpan by);

  // "yyyy-MM-dd", with "THH:mm:ss" or " HH:mm:ss", a fraction and a "Z" if it likes; or "MM/dd/yyyy HH:mm:ss".
  static std::optional<DateTime> Parse(std::string_view text);
  // "yyyy-MM-ddTHH:mm:ss.fffZ"; with seven digits of fraction where three would lose something.
  std::string ToIsoText() const;
  // "MM/dd/yyyy HH:mm:ss"
  std::string ToText() const;

  Parts Split() const;
  // The start of its day.
  DateTime Date() const;
  // 0 is Sunday.
  int DayOfWeek() const;
  constexpr int64_t Ticks() const { return sinceYearOne_.count(); }

  constexpr auto operator<=>(const DateTime&) const = default;
  constexpr DateTime operator+(TimeSpan span) const { return DateTime(sinceYearOne_ + span); }
  constexpr DateTime operator-(TimeSpan span) const { return DateTime(sinceYearOne_ - span); }
  constexpr TimeSpan operator-(DateTime other) const { return sinceYearOne_ - other.sinceYearOne_; }

 private:
  TimeSpan sinceYearOne_{};
};
