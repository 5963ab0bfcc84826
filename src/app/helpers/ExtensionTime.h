#pragma once

#include <string>

#include "definitions/types/ConvertedTimeSpan.h"
#include "engine/core/Time.h"
#include "engine/data/DateTime.h"

// Lengths of time as the player reads them, and questions about the calendar. Weekdays count from 0, Sunday.
namespace ExtensionTime {

TimeSpan ConvertToTimeSpan(const ConvertedTimeSpan& data);
// Whole days, hours, minutes and seconds.
ConvertedTimeSpan Split(TimeSpan span);

// "2 H : 5 M : 3 S"; from a day on only days and hours.
std::string DisplayTime(TimeSpan times);
std::string DisplayTime(const ConvertedTimeSpan& times);
// "2 : 5", for countdowns of less than an hour.
std::string DisplayTimeShortNoUnit(TimeSpan times);

// The week's number, when weeks start on `dayOfWeek` and week 1 is the first with four days in the year.
int WeeklyOnYear(DateTime time, int dayOfWeek);
// The same hour on that day of the same week, from Sunday to Saturday.
DateTime GetDateOfWeek(DateTime time, int dayOfWeek);

// Set by every battle as it begins, so that a seed plays the same battle however long the player took to start it.
inline int64_t firstFrameOfBattle = 0;
// For work that is done in every `skip`-th frame only.
inline bool IsSkipFrame(int skip) { return (Time::Frame() - firstFrameOfBattle) % skip != 0; }

}  // namespace ExtensionTime
