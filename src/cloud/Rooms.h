#pragma once

#include <map>
#include <optional>
#include <vector>

#include "cloud/Outcome.h"
#include "engine/data/Fields.h"
#include "engine/math/Vec2.h"

namespace cloud {

// What a player shows to the others in a room.
struct RoomProfile {
  std::string nickname;
  std::map<std::string, std::string> properties;
  FIELDS(nickname, properties);
};

struct RoomMember {
  int number = 0;  // From 1, in the order of joining, and never given out again.
  RoomProfile profile;
  FIELDS(number, profile);
};

struct Room {
  std::string name;
  int me = 0;
  std::vector<RoomMember> members;  // The first is the master.
  FIELDS(name, me, members);

  bool IsMaster() const { return !members.empty() && members.front().number == me; }
};

// Every member, the sender included, gets the events of a room in the same order.
struct RoomEvent {
  enum class Kind { Instantiate, Call, SceneLoad };

  Kind kind = Kind::Call;
  std::string name;  // Of the template, the method or the scene.
  int view = 0;      // The object that is made or called. A scene numbers its own from 1 to 999.
  Vec2 position;
  std::vector<std::string> arguments;
  int sender = 0;  // A member's number, put in by the server.
  FIELDS(kind, name, view, position, arguments, sender);
};

// Rooms in which two signed-in players meet in real time. Only a cloud that is reached by address has them.
class Rooms {
 public:
  enum class State { NotConnected, Connecting, InLobby, Joining, InRoom };

  virtual ~Rooms() = default;

  virtual State CurrentState() const = 0;
  // Kept up to date while the state is InRoom. Who is silent for 10 seconds has left.
  virtual const std::optional<Room>& CurrentRoom() const = 0;

  // Enters the lobby, and answers with the names of the rooms that have a free place.
  virtual void Connect(OnResult<std::vector<std::string>> answer) = 0;
  virtual void Create(std::string name, OnDone done) = 0;
  virtual void JoinRandom(OnDone done) = 0;
  // Leaves the room and the lobby.
  virtual void Disconnect() = 0;

  // At any time; the room hears of it with the next poll.
  virtual void SetProfile(RoomProfile profile) = 0;
  // A number for an object that this member is about to instantiate, which no other member can get.
  virtual int NewView() = 0;
  // Dropped outside a room, and so is a scene load by anybody but the master.
  virtual void Send(RoomEvent event) = 0;
  // There is one handler.
  virtual void OnEvent(std::function<void(const RoomEvent&)> handler) = 0;
};

}  // namespace cloud
