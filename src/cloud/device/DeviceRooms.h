#pragma once

#include "cloud/device/Client.h"

namespace cloud {

// A member asks for its room twenty times a second, on a connection of its own so that neither it nor a save waits for the other.
class DeviceRooms final : public Rooms {
 public:
  DeviceRooms(const Client& main, const Settings& settings)
      : main_(main), settings_{.dataFolder = settings.dataFolder, .place = settings.place, .authority = settings.authority} {}

  State CurrentState() const override { return state_; }
  const std::optional<Room>& CurrentRoom() const override { return room_; }
  void Connect(OnResult<std::vector<std::string>> answer) override;
  void Create(std::string name, OnDone done) override { Join(std::move(name), std::move(done)); }
  void JoinRandom(OnDone done) override { Join("", std::move(done)); }
  void Disconnect() override;
  void SetProfile(RoomProfile profile) override { profile_ = std::move(profile); }
  int NewView() override;
  void Send(RoomEvent event) override;
  void OnEvent(std::function<void(const RoomEvent&)> handler) override { onEvent_ = std::move(handler); }

  // Once a frame.
  void Pump();

 private:
  void Ask(Json request, OnResult<Json> answer);
  void Join(std::string name, OnDone done);
  void Poll();
  void Take(const Json& reply);
  void Enter(State state);

  const Client& main_;
  Settings settings_;
  std::optional<Client> client_;
  State state_ = State::NotConnected;
  int stay_ = 0;  // Rises with every change of state, which makes older answers void.
  std::optional<Room> room_;
  RoomProfile profile_;
  std::function<void(const RoomEvent&)> onEvent_;
  std::deque<RoomEvent> unsent_;
  std::int64_t sent_ = 0;
  std::int64_t heard_ = 0;
  int views_ = 0;
  bool isAsking_ = false;
  double nextTime_ = 0;
};

}  // namespace cloud
