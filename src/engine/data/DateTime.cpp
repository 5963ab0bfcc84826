#include "engine/data/DateTime.h"

#include <fmt/format.h>

#include <cmath>

#include "engine/core/Engine.h"
#include "engine/core/Time.h"
#include "engine/math/Numbers.h"

namespace {

using namespace std::chrono;

constexpr sys_days kYearOne = year(1) / January / 1;
constexpr DateTime::Parts kVirtualStart{2026, 1, 5, 12, 0, 0};
TimeSpan virtualShift{};

// Takes the start of `text` if it has the form of `pattern`, in which y, M, d, H, m and s each stand for a digit of their part.
bool Take(std::string_view& text, std::string_view pattern, DateTime::Parts& parts) {
  if (text.size() < pattern.size()) return false;
  DateTime::Parts read = parts;
  int* const fields[] = {&read.year, &read.month, &read.day, &read.hour, &read.minute, &read.second};
  for (size_t i = 0; i < pattern.size(); ++i) {
    const size_t field = std::string_view("yMdHms").find(pattern[i]);
    if (field == pattern.npos) {
      if (text[i] != pattern[i]) return false;
      continue;
    }
    if (text[i] < '0' || text[i] > '9') return false;
    const bool continues = i > 0 && pattern[i - 1] == pattern[i];
    *fields[field] = (continues ? *fields[field] * 10 : 0) + (text[i] - '0');
  }
  parts = read;
  text.remove_prefix(pattern.size());
  return true;
}

TimeSpan TakeFraction(std::string_view& text) {
  int64_t ticks = 0;
  if (!text.starts_with('.')) return {};
  text.remove_prefix(1);
  for (int64_t worth = TimeSpan::period::den / 10; !text.empty() && text[0] >= '0' && text[0] <= '9'; worth /= 10, text.remove_prefix(1))
    ticks += (text[0] - '0') * worth;
  return TimeSpan(ticks);
}

year_month_day Calendar(const DateTime::Parts& parts) { return year(parts.year) / parts.month / parts.day; }

}  // namespace

TimeSpan FromSeconds(double seconds) { return TimeSpan(Saturate<int64_t>(std::round(seconds * TimeSpan::period::den))); }

DateTime DateTime::Of(const Parts& parts) {
  return DateTime(sys_days(Calendar(parts)) - kYearOne + hours(parts.hour) + minutes(parts.minute) + seconds(parts.second));
}

DateTime DateTime::UtcNow() {
  if (Engine::Options().headless) return Of(kVirtualStart) + FromSeconds(Time::RealNow()) + virtualShift;
  return Of({.year = 1970}) + floor<TimeSpan>(system_clock::now().time_since_epoch());
}

void DateTime::ShiftVirtualClock(TimeSpan by) {
  if (virtualShift == TimeSpan()) Engine::AtShutdown([] { virtualShift = {}; });
  virtualShift += by;
}

std::optional<DateTime> DateTime::Parse(std::string_view text) {
  Parts parts;
  TimeSpan fraction{};
  if (!Take(text, "MM/dd/yyyy HH:mm:ss", parts)) {
    if (!Take(text, "yyyy-MM-dd", parts)) return std::nullopt;
    if (Take(text, "THH:mm:ss", parts) || Take(text, " HH:mm:ss", parts)) fraction = TakeFraction(text);
    Take(text, "Z", parts);
  }
  if (!text.empty() || parts.year < 1 || !Calendar(parts).ok() || parts.hour > 23 || parts.minute > 59 || parts.second > 59)
    return std::nullopt;
  return Of(parts) + fraction;
}

std::string DateTime::ToIsoText() const {
  constexpr int64_t kTicksPerMillisecond = TimeSpan(milliseconds(1)).count();
  const Parts p = Split();
  const int64_t ticks = (sinceYearOne_ - floor<seconds>(sinceYearOne_)).count();
  const std::string fraction =
      ticks % kTicksPerMillisecond == 0 ? fmt::format("{:03}", ticks / kTicksPerMillisecond) : fmt::format("{:07}", ticks);
  return fmt::format("{:04}-{:02}-{:02}T{:02}:{:02}:{:02}.{}Z", p.year, p.month, p.day, p.hour, p.minute, p.second, fraction);
}

std::string DateTime::ToText() const {
  const Parts p = Split();
  return fmt::format("{:02}/{:02}/{:04} {:02}:{:02}:{:02}", p.month, p.day, p.year, p.hour, p.minute, p.second);
}

DateTime::Parts DateTime::Split() const {
  const year_month_day date(kYearOne + floor<days>(sinceYearOne_));
  const int second = static_cast<int>(floor<seconds>(*this - Date()).count());
  return {int(date.year()), int(unsigned(date.month())), int(unsigned(date.day())), second / 3600, second / 60 % 60, second % 60};
}

DateTime DateTime::Date() const { return DateTime(floor<days>(sinceYearOne_)); }

int DateTime::DayOfWeek() const { return static_cast<int>(weekday(kYearOne + floor<days>(sinceYearOne_)).c_encoding()); }
