#pragma once

#include <deque>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "cloud/Rooms.h"
#include "definitions/types/Enums.h"
#include "engine/core/Scenes.h"

ENUM(PositionSpawn, Left, Right);

// What makes an object the same one in both games: calls that are sent through it reach its twin, and itself.
class NetworkView : public Component {
 public:
  using Method = std::function<void(const cloud::RoomEvent& call)>;

  int viewID = 0;
  std::string ownerName;
  bool isMine = false;

  void Define(const std::string& name, size_t argumentCount, Method method);
  void CallAll(std::string name, std::vector<std::string> arguments) const;
  // A call of another name, or with another number of arguments, is dropped.
  void Receive(const cloud::RoomEvent& call) const;

 private:
  std::map<std::pair<std::string, size_t>, Method> methods_;
};

// Turns the events of a room into objects, calls and scene loads, and publishes the player. It outlives the scenes.
class RoomNetwork : public Component {
 public:
  static inline Ref<RoomNetwork> Instance;
  static constexpr char kStatus[] = "statusPlayer";
  static constexpr char kLoaded[] = "isLoad";

  explicit RoomNetwork(cloud::Rooms& service) : rooms(service) {}

  cloud::Rooms& rooms;
  // By their paths. Each fills an object that already has its view.
  std::map<std::string, std::function<void(NetworkView&)>> templates;
  // Where instantiated objects go.
  Ref<Object> stage;
  // The only scene into which the master may lead.
  std::string followedScene;

  void OnCreate() override;
  void OnUpdate() override;

  // The master comes first. None outside a room.
  std::vector<cloud::RoomMember> Members() const;
  bool IsMaster() const { return rooms.CurrentRoom() && rooms.CurrentRoom()->IsMaster(); }
  bool IsFromMe(const cloud::RoomEvent& event) const { return rooms.CurrentRoom() && rooms.CurrentRoom()->me == event.sender; }
  bool IsFromMaster(const cloud::RoomEvent& event) const;

  const std::string& Nickname() const { return profile_.nickname; }
  PositionSpawn Position() const { return position_; }
  // Also empties the properties.
  void SetNickname(std::string nickname);
  void PublishStatus(std::string status);
  void PublishSide(UnitTag side, PositionSpawn position);

  // Here at once, and in the other game when it hears of it. Null if there is no such template.
  Object* Instantiate(const std::string& path, Vec2 position = {});
  NetworkView& AddView(Object& holder, int viewID);
  void LoadScene(std::string name);

 private:
  void Handle(const cloud::RoomEvent& event);
  Object* Build(const cloud::RoomEvent& event, std::string ownerName, bool isMine);

  cloud::RoomProfile profile_;
  PositionSpawn position_ = PositionSpawn::Left;
  std::map<int, Ref<NetworkView>> views_;
  // What follows a scene load is meant for the new scene, and waits for it.
  std::deque<cloud::RoomEvent> waiting_;
  std::optional<SceneLoad> load_;
};
