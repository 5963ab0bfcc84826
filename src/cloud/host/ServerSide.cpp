#include "cloud/host/ServerSide.h"

namespace cloud {

DateTime EveryTenMinutes(DateTime now) { return now - (now - now.Date()) % std::chrono::minutes(10); }

DateTime Daily(DateTime now) { return now.Date(); }

DateTime OnMonday(DateTime now) { return now.Date() - std::chrono::days((now.DayOfWeek() + 6) % 7); }

}  // namespace cloud
