#include "cloud/host/RoomHall.h"

#include "engine/data/Json.h"

namespace cloud {
namespace {

constexpr size_t kSeats = 2;
constexpr std::int64_t kEventsInReply = 256;
constexpr std::chrono::seconds kLongestSilence(10);

template <class Record>
Record Decode(const Json& json) {
  Record record;
  if (ToText(json).size() > Limit::kRoomEventBytes || !FromJson(json, record).empty())
    throw Refusal("a room takes nothing of that form or size");
  return record;
}

}  // namespace

void RoomHall::Unseat(const std::function<bool(const Seat&)>& leaves) {
  for (Table& table : tables_) std::erase_if(table.seats, leaves);
  std::erase_if(tables_, [](const Table& table) { return table.seats.empty(); });
}

void RoomHall::DropTheSilent(DateTime now) {
  Unseat([now](const Seat& seat) { return now - seat.lastHeard >= kLongestSilence; });
}

void RoomHall::Leave(const std::string& user) {
  Unseat([&](const Seat& seat) { return seat.user == user; });
}

std::vector<std::string> RoomHall::OpenRooms() const {
  std::vector<std::string> names;
  for (const Table& table : tables_) {
    if (table.seats.size() < kSeats) names.push_back(table.name);
  }
  return names;
}

Json RoomHall::Join(const std::string& user, const Json& request, DateTime now) {
  const auto profile = Decode<RoomProfile>(request.at("profile"));
  const std::string name = request.value("name", "");
  Leave(user);
  if (name.size() > Limit::kIdBytes || std::ranges::count(tables_, name, &Table::name) > 0) throw Refusal("a room cannot have that name");
  if (!name.empty() && tables_.size() == Limit::kRooms) throw std::runtime_error("all rooms are in use");

  const auto table = name.empty() ? std::ranges::find_if(tables_, [](const Table& open) { return open.seats.size() < kSeats; })
                                  : tables_.insert(tables_.end(), Table{name});
  if (table == tables_.end()) throw Refusal("no room has a free place");
  table->seats.push_back({user, {++table->joined, profile}, now});
  return Describe(*table, table->seats.back(), table->eventsDropped);
}

Json RoomHall::Poll(const std::string& user, const Json& request, DateTime now) {
  for (Table& table : tables_) {
    const auto seat = std::ranges::find(table.seats, user, &Seat::user);
    if (seat == table.seats.end()) continue;
    seat->member.profile = Decode<RoomProfile>(request.at("profile"));
    TakeEvents(table, *seat, request);
    const std::int64_t heard = request.at("heard");
    if (heard < table.eventsDropped) throw Refusal("too many events were missed");
    seat->lastHeard = now;
    return Describe(table, *seat, heard);
  }
  throw Refusal("not in a room");
}

// A member sends its events until it has an answer, and counts them, so that none is lost and none is taken twice.
void RoomHall::TakeEvents(Table& table, Seat& seat, const Json& request) {
  const Json& events = request.at("events");
  std::int64_t number = request.at("sent");
  sent_.Check(seat.user);
  if (events.size() > Limit::kRoomEvents || number < 0 || number > seat.eventsTaken) throw Refusal("these are not the next events");
  for (const Json& json : events) {
    if (number++ < seat.eventsTaken) continue;
    RoomEvent event = Decode<RoomEvent>(json);
    event.sender = seat.member.number;
    ++seat.eventsTaken;
    if (event.kind == RoomEvent::Kind::SceneLoad && &seat != &table.seats.front()) continue;
    const size_t bytes = table.events.emplace_back(ToText(ToJson(event))).size();
    table.eventBytes += bytes;
    sent_.Charge(seat.user, static_cast<double>(bytes));
  }
  for (; table.eventBytes > Limit::kRoomBytes; ++table.eventsDropped) {
    table.eventBytes -= table.events.front().size();
    table.events.pop_front();
  }
}

Json RoomHall::Describe(const Table& table, const Seat& seat, std::int64_t heard) {
  Room room{table.name, seat.member.number};
  for (const Seat& other : table.seats) room.members.push_back(other.member);
  // The rest comes with the next poll.
  const std::int64_t all = table.eventsDropped + std::ssize(table.events), first = std::min(heard, all),
                     end = std::min(first + kEventsInReply, all);
  Json events = Json::array();
  for (std::int64_t i = first; i < end; ++i) events.push_back(Json::parse(table.events[i - table.eventsDropped]));
  return {{"room", ToJson(room)}, {"events", std::move(events)}, {"heard", end}};
}

}  // namespace cloud
