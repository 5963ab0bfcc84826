#include "cloud/device/DeviceRooms.h"

#include "engine/core/Engine.h"
#include "engine/core/Time.h"
#include "engine/data/Json.h"

namespace cloud {
namespace {

// Three frames, with room for rounding.
constexpr double kSecondsBetweenPolls = 0.049;
constexpr int kViewsOfOneMember = 100'000;

}  // namespace

void DeviceRooms::Ask(Json request, OnResult<Json> answer) {
  if (!main_.IsRemote() || state_ == State::NotConnected) {
    return Engine::Post([answer] { answer({Outcome::Failure("not connected")}); });
  }
  if (!client_) client_.emplace(settings_);
  client_->Ask<Json>(
      {main_.token, main_.IsSwitchedOff()}, [request = std::move(request)](const Exchange& exchange) { return exchange(request); },
      [this, stay = stay_, answer](const Result<Json>& reply) { stay == stay_ ? answer(reply) : answer({{Status::Cancelled}}); });
}

void DeviceRooms::Enter(State state) {
  state_ = state;
  ++stay_;
  room_.reset();
  unsent_.clear();
  sent_ = heard_ = views_ = 0;
  isAsking_ = false;
}

void DeviceRooms::Connect(OnResult<std::vector<std::string>> answer) {
  Disconnect();
  if (main_.IsRemote()) Enter(State::Connecting);
  Ask({{"op", "room.lobby"}}, [this, answer](const Result<Json>& reply) {
    Result<std::vector<std::string>> rooms{reply};
    if (reply.Ok()) rooms.value = reply.value.get<std::vector<std::string>>();
    if (reply.status != Status::Cancelled) Enter(reply.Ok() ? State::InLobby : State::NotConnected);
    if (answer) answer(rooms);
  });
}

void DeviceRooms::Join(std::string name, OnDone done) {
  if (state_ != State::NotConnected) Enter(State::Joining);
  Ask({{"op", "room.join"}, {"name", name}, {"profile", ToJson(profile_)}}, [this, done](const Result<Json>& reply) {
    if (reply.status != Status::Cancelled && state_ == State::Joining) Enter(reply.Ok() ? State::InRoom : State::InLobby);
    if (reply.Ok()) Take(reply.value);
    if (done) done(reply);
  });
}

void DeviceRooms::Disconnect() {
  if (state_ == State::InRoom || state_ == State::Joining) Ask({{"op", "room.leave"}}, [](const Outcome&) {});
  Enter(State::NotConnected);
}

int DeviceRooms::NewView() { return room_ ? room_->me * kViewsOfOneMember + ++views_ % kViewsOfOneMember : 0; }

void DeviceRooms::Send(RoomEvent event) {
  if (state_ == State::InRoom) unsent_.push_back(std::move(event));
}

void DeviceRooms::Pump() {
  if (client_) client_->Pump();
  if (state_ == State::InRoom && !isAsking_ && Time::RealNow() >= nextTime_) Poll();
}

void DeviceRooms::Poll() {
  isAsking_ = true;
  nextTime_ = Time::RealNow() + kSecondsBetweenPolls;
  const auto count = static_cast<std::ptrdiff_t>(std::min(unsent_.size(), Limit::kRoomEvents));
  const Json events = ToJson(std::vector(unsent_.begin(), unsent_.begin() + count));
  Ask({{"op", "room.poll"}, {"profile", ToJson(profile_)}, {"sent", sent_}, {"events", events}, {"heard", heard_}},
      [this, count](const Result<Json>& reply) {
        if (reply.status == Status::Cancelled) return;
        isAsking_ = false;
        if (reply.status == Status::Denied || !client_->IsReachable()) return Disconnect();
        if (!reply.Ok()) return;
        unsent_.erase(unsent_.begin(), unsent_.begin() + count);
        sent_ += count;
        Take(reply.value);
      });
}

void DeviceRooms::Take(const Json& reply) {
  std::vector<RoomEvent> events;
  if (!FromJson(reply.at("room"), room_).empty() || !FromJson(reply.at("events"), events).empty()) return Disconnect();
  heard_ = reply.at("heard");
  const int stay = stay_;
  for (const RoomEvent& event : events) {
    // A copy, because the handler may replace itself.
    if (const auto handler = onEvent_; handler && stay == stay_) Guard("room event", nullptr, [&] { handler(event); });
  }
}

}  // namespace cloud
