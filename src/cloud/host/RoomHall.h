#pragma once

#include <deque>
#include <list>

#include "cloud/Protocol.h"
#include "cloud/Rooms.h"
#include "cloud/host/Allowance.h"
#include "engine/data/DateTime.h"

namespace cloud {

// The server's side of Rooms. It lives in memory only: a server that starts again has no rooms. Throws Refusal.
class RoomHall {
 public:
  // Call before anything else.
  void DropTheSilent(DateTime now);

  std::vector<std::string> OpenRooms() const;
  // Creates the room that the request names, or without a name takes a free place. Answers as Poll does.
  Json Join(const std::string& user, const Json& request, DateTime now);
  // Takes the member's profile and new events, and answers with the room and the events that the member has not had.
  Json Poll(const std::string& user, const Json& request, DateTime now);
  void Leave(const std::string& user);

 private:
  struct Seat {
    std::string user;
    RoomMember member;
    DateTime lastHeard;
    std::int64_t eventsTaken = 0;
  };
  struct Table {
    std::string name;
    std::vector<Seat> seats;
    int joined = 0;
    std::deque<std::string> events;  // The latest, as text, which takes least memory.
    size_t eventBytes = 0;
    std::int64_t eventsDropped = 0;
  };

  void Unseat(const std::function<bool(const Seat&)>& leaves);
  void TakeEvents(Table& table, Seat& seat, const Json& request);
  static Json Describe(const Table& table, const Seat& seat, std::int64_t heard);

  std::list<Table> tables_;
  Allowance sent_{Limit::kRoomBytesOfMember};
};

}  // namespace cloud
