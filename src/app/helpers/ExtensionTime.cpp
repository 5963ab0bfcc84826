#include "app/helpers/ExtensionTime.h"

#include <fmt/format.h>

#include "engine/math/Numbers.h"

namespace ExtensionTime {

using namespace std::chrono_literals;
using std::chrono::days;

TimeSpan ConvertToTimeSpan(const ConvertedTimeSpan& data) {
  return FromSeconds(((data.day * 24.0 + data.hours) * 60 + data.minutes) * 60 + data.seconds);
}

ConvertedTimeSpan Split(TimeSpan span) {
  return {Saturate<int>(span / 24h), Saturate<int>(span / 1h % 24), Saturate<int>(span / 1min % 60), Saturate<int>(span / 1s % 60)};
}

std::string DisplayTime(TimeSpan times) {
  const auto [d, h, m, s] = Split(times);
  if (d >= 1) return h >= 1 ? fmt::format(" {} D : {} H", d, h) : fmt::format(" {} D", d);
  if (m == 0) return h != 0 ? fmt::format("{} H", h) : fmt::format("{} S", s);
  if (h == 0) return s != 0 ? fmt::format("{} M: {} S", m, s) : fmt::format("{} M", m);
  return s != 0 ? fmt::format("{} H : {} M : {} S", h, m, s) : fmt::format("{} H : {} M", h, m);
}

std::string DisplayTime(const ConvertedTimeSpan& times) { return DisplayTime(ConvertToTimeSpan(times)); }

std::string DisplayTimeShortNoUnit(TimeSpan times) {
  const ConvertedTimeSpan parts = Split(times);
  if (parts.day >= 1) return fmt::format("~{} D", parts.day);
  if (times < 1min) return fmt::format(" 0 : {}", parts.seconds);
  if (times < 180min) return fmt::format("{} : {}", parts.minutes, parts.seconds);
  return fmt::format("{:.15g}", TotalSeconds(times) / 60);
}

int WeeklyOnYear(DateTime time, int dayOfWeek) {
  const DateTime weekStart = time.Date() - days((time.DayOfWeek() - dayOfWeek + 7) % 7);
  const DateTime fourthDay = weekStart + days(3);
  // The first days of January may still belong to the old year's last week, but the last days of December never to the new year's first.
  const int year = std::min(time.Split().year, fourthDay.Split().year);
  return static_cast<int>((fourthDay - DateTime::Of({.year = year})) / days(7)) + 1;
}

DateTime GetDateOfWeek(DateTime time, int dayOfWeek) { return time + days(dayOfWeek - time.DayOfWeek()); }

}  // namespace ExtensionTime
