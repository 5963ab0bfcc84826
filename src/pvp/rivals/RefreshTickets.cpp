#include "pvp/rivals/RefreshTickets.h"

#include "app/helpers/JDebug.h"
#include "engine/data/Preferences.h"
#include "engine/data/StoredDate.h"
#include "player/account/VersionControl.h"

namespace RefreshTickets {
namespace {

constexpr char KEY_REFRESH_TICKET[] = "RefreshTicket", KEY_REFRESH_TICKET_TIME[] = "RefreshTicketTime";
constexpr TimeSpan kRefillTime = std::chrono::hours(21);

}  // namespace

TimeSpan UntilRefill() {
  const DateTime last = DateTime::Parse(Preferences::GetString(KEY_REFRESH_TICKET_TIME)).value_or(DateTime());
  return RestLeft(last, kRefillTime, DateTime::UtcNow());
}

int Current() {
  if (UntilRefill() == TimeSpan::zero()) {
    Preferences::SetString(KEY_REFRESH_TICKET_TIME, DateTime::UtcNow().ToText());
    Preferences::SetInt(KEY_REFRESH_TICKET, MAX_TICKET);
    JDebug::SetMessageColor("SetCurrentTicket - Reset Ticket", JDebug::kMagenta);
  }
  return Preferences::GetInt(KEY_REFRESH_TICKET, MAX_TICKET);
}

bool Spend() {
  const int tickets = Current();
  if (tickets <= 0 && VersionControl::version() == BuildFlavour::producion) return false;
  if (tickets <= 0) JDebug::SetMessageColor("Test ignore ticket", JDebug::kMagenta);
  Preferences::SetInt(KEY_REFRESH_TICKET, tickets > 0 ? tickets - 1 : MAX_TICKET);
  return true;
}

}  // namespace RefreshTickets
