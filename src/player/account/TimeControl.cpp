#include "player/account/TimeControl.h"

#include <nlohmann/json.hpp>

#include "cloud/Cloud.h"

namespace {

constexpr int kBuddhistEraOffset = 543;
constexpr int kYearsAheadBelieved = 100;

}  // namespace

void TimeControl::GetNowDateTime(std::function<void(std::optional<DateTime>)> answer) {
  const auto keep = [this, answer](std::optional<DateTime> now) {
    if (now) nowDateTimeBuffer = *now;
    answer(now);
  };
  if (isUseLocalTime) return keep(nowDateTimeString.empty() ? DateTime::UtcNow() : ConvertStringToUTCTime(nowDateTimeString));
  GetCurrentDateUTCTime([keep](const std::string& text) { keep(ConvertFunctionsStringToUTCTime(text)); });
}

void TimeControl::GetCurrentDateUTCTime(std::function<void(const std::string&)> answer) {
  cloud::Get().functions.Call("getCurrentDateUTCTime", {{"push", true}},
                              [self = Ref<TimeControl>(this), answer](const cloud::Result<std::string>& time) {
                                if (self) answer(time.Ok() ? time.value : "Exception Error");
                              });
}

std::optional<DateTime> TimeControl::ConvertFunctionsStringToUTCTime(std::string_view text) {
  constexpr std::string_view kForm = "yyyy-MM-ddTHH:mm:ss";
  text = text.substr(0, text.find('.'));
  return text.size() == kForm.size() && text.find('T') == kForm.find('T') ? DateTime::Parse(text) : std::nullopt;
}

DateTime TimeControl::ConvertYearToAD(DateTime date) const {
  DateTime::Parts day = date.Date().Split();
  if (nowDateTimeBuffer == DateTime() || day.year <= nowDateTimeBuffer.Split().year + kYearsAheadBelieved) return date;
  day.year -= kBuddhistEraOffset;
  if (day.month == 2 && day.day == 29 && !std::chrono::year(day.year).is_leap()) day.day = 28;
  return DateTime::Of(day) + (date - date.Date());
}
