#include "devtools/rooms/LobbyController.h"

#include "devtools/rooms/RoomNetwork.h"
#include "engine/math/Random.h"
#include "engine/ui/Text.h"

namespace {

// In the order of cloud::Rooms::State.
constexpr const char* kStateNames[] = {"NotConnected", "Connecting", "InLobby", "Joining", "InRoom"};

std::string Numbered(std::string_view word) { return fmt::format("{} # {}", word, Random::Rules().Range(1000, 9999)); }

bool Succeeded(const cloud::Outcome& outcome) {
  if (!outcome.Ok() && outcome.status != cloud::Status::Cancelled) Log::Warning("No room: {}", outcome.error);
  return outcome.Ok();
}

}  // namespace

void LobbyController::OnStart() { RoomNetwork::Instance->SetNickname({}); }

void LobbyController::OnUpdate() {
  const cloud::Rooms& rooms = RoomNetwork::Instance->rooms;
  networkStatusTxT->text = fmt::format("status : {}", kStateNames[static_cast<size_t>(rooms.CurrentState())]);
  if (rooms.CurrentRoom()) networkStatusTxT->text += " : room : " + rooms.CurrentRoom()->name;
}

void LobbyController::OnclickFind() {
  RoomNetwork::Instance->rooms.Connect([self = Ref<LobbyController>(this)](const cloud::Result<std::vector<std::string>>& open) {
    if (self && Succeeded(open)) self->OnJoinedLobby(!open.value.empty());
  });
}

void LobbyController::OnJoinedLobby(bool hasRooms) {
  RoomNetwork& network = *RoomNetwork::Instance;
  network.SetNickname(Numbered("player"));
  network.PublishStatus("OnJoinedLobby");
  network.PublishSide(UnitTag::Player, PositionSpawn::Left);

  const std::string newRoom = hasRooms ? "" : Numbered("Room");
  const auto joined = [self = Ref<LobbyController>(this), newRoom](const cloud::Outcome& outcome) {
    if (!self || !Succeeded(outcome)) return;
    if (!newRoom.empty()) Log::Info("Create room {}", newRoom);
    self->OnJoinedRoom();
  };
  hasRooms ? network.rooms.JoinRandom(joined) : network.rooms.Create(newRoom, joined);
}

void LobbyController::OnJoinedRoom() const {
  pageController->SetCanvas(pageController->roomPage);
  JoinedRoom.Raise();
}
