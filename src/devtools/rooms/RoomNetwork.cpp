#include "devtools/rooms/RoomNetwork.h"

#include <fmt/ranges.h>

#include <algorithm>

using Kind = cloud::RoomEvent::Kind;

void NetworkView::Define(const std::string& name, size_t argumentCount, Method method) {
  methods_[{name, argumentCount}] = std::move(method);
}

void NetworkView::CallAll(std::string name, std::vector<std::string> arguments) const {
  RoomNetwork::Instance->rooms.Send({Kind::Call, std::move(name), viewID, {}, std::move(arguments)});
}

void NetworkView::Receive(const cloud::RoomEvent& call) const {
  const auto method = methods_.find({call.name, call.arguments.size()});
  if (method == methods_.end()) return;
  Log::Info("{}({})", call.name, fmt::join(call.arguments, "; "));
  method->second(call);
}

void RoomNetwork::OnCreate() {
  Instance = this;
  rooms.OnEvent([self = Instance](const cloud::RoomEvent& event) {
    if (self) self->waiting_.push_back(event);
  });
}

void RoomNetwork::OnUpdate() {
  while (!waiting_.empty() && (!load_ || load_->IsDone())) {
    const cloud::RoomEvent event = std::move(waiting_.front());
    waiting_.pop_front();
    Handle(event);
  }
}

std::vector<cloud::RoomMember> RoomNetwork::Members() const {
  return rooms.CurrentRoom() ? rooms.CurrentRoom()->members : std::vector<cloud::RoomMember>();
}

bool RoomNetwork::IsFromMaster(const cloud::RoomEvent& event) const {
  const std::vector<cloud::RoomMember> members = Members();
  return !members.empty() && members.front().number == event.sender;
}

void RoomNetwork::SetNickname(std::string nickname) {
  profile_ = {std::move(nickname), {}};
  rooms.SetProfile(profile_);
}

void RoomNetwork::PublishStatus(std::string status) {
  profile_.properties[kStatus] = std::move(status);
  rooms.SetProfile(profile_);
}

void RoomNetwork::PublishSide(UnitTag side, PositionSpawn position) {
  position_ = position;
  profile_.properties["Tagplayer"] = std::to_string(static_cast<int>(side));
  profile_.properties["Position"] = std::to_string(static_cast<int>(position));
  rooms.SetProfile(profile_);
}

Object* RoomNetwork::Instantiate(const std::string& path, Vec2 position) {
  const cloud::RoomEvent event{Kind::Instantiate, path, rooms.NewView(), position, {}};
  Object* made = Build(event, Nickname(), true);
  if (made) rooms.Send(event);
  return made;
}

NetworkView& RoomNetwork::AddView(Object& holder, int viewID) {
  std::erase_if(views_, [](const auto& entry) { return !entry.second; });
  auto& view = holder.Add<NetworkView>();
  view.viewID = viewID;
  // Whoever has a number keeps it, whatever the other game claims.
  views_.emplace(viewID, &view);
  return view;
}

void RoomNetwork::LoadScene(std::string name) { rooms.Send({Kind::SceneLoad, std::move(name), 0, {}, {}}); }

void RoomNetwork::Handle(const cloud::RoomEvent& event) {
  if (event.kind == Kind::SceneLoad) {
    if (event.name == followedScene && !Scenes::IsLoaded(followedScene)) load_ = Scenes::Load(followedScene);
  } else if (event.kind == Kind::Call) {
    if (const auto view = views_.find(event.view); view != views_.end() && view->second) view->second->Receive(event);
  } else if (!IsFromMe(event)) {
    const std::vector<cloud::RoomMember> members = Members();
    const auto owner = std::ranges::find(members, event.sender, &cloud::RoomMember::number);
    if (owner != members.end()) Build(event, owner->profile.nickname, false);
  }
}

Object* RoomNetwork::Build(const cloud::RoomEvent& event, std::string ownerName, bool isMine) {
  const auto fill = templates.find(event.name);
  if (fill == templates.end() || !stage) return nullptr;
  const BuildScope building;
  NetworkView& view = AddView(stage->AddChild(event.name, event.position), event.view);
  view.ownerName = std::move(ownerName);
  view.isMine = isMine;
  fill->second(view);
  Log::Info("{} of {}", event.name, view.ownerName);
  return &view.object();
}
