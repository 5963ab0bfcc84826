#pragma once

#include <optional>

#include "engine/core/Component.h"
#include "engine/data/DateTime.h"
#include "engine/data/Fields.h"

// The time by the server's clock, for daily rewards and all else that a player could cheat by turning the device's. It is asked for anew
// each time, and when the server does not answer there is no time.
class TimeControl : public Component {
 public:
  static inline Ref<TimeControl> Instance;

  // For developers: the device's clock, or the date in `nowDateTimeString` if there is one.
  bool isUseLocalTime = false;
  std::string nowDateTimeString;
  // The last time that GetNowDateTime obtained.
  DateTime nowDateTimeBuffer;

  // Neither answers once this component is gone.
  void GetNowDateTime(std::function<void(std::optional<DateTime>)> answer);
  // The server's own text, or "Exception Error".
  void GetCurrentDateUTCTime(std::function<void(const std::string&)> answer);

  static std::optional<DateTime> ConvertFunctionsStringToUTCTime(std::string_view text);
  static std::optional<DateTime> ConvertStringToUTCTime(std::string_view text) { return DateTime::Parse(text); }
  // Mends a date that a device set to the Buddhist calendar has stored.
  DateTime ConvertYearToAD(DateTime date) const;

  void OnCreate() override { Instance = this; }

  FIELDS(isUseLocalTime, nowDateTimeString);
};
