#include "devtools/rooms/PhaseController.h"

#include <algorithm>

#include "devtools/rooms/OnlineTemplates.h"
#include "devtools/rooms/SpawnControllerOnline.h"

void CheckReadyPlayer::OnLateUpdate() {
  if (!CheckAllPlayerLoaded()) return;
  phaseController->MasterSendAllSetUI();
  SetEnabled(false);
}

bool CheckReadyPlayer::CheckAllPlayerLoaded() {
  const std::vector<cloud::RoomMember> members = RoomNetwork::Instance->Members();
  return !members.empty() && std::ranges::all_of(members, [](const cloud::RoomMember& member) {
    const auto status = member.profile.properties.find(RoomNetwork::kStatus);
    return status != member.profile.properties.end() && status->second == RoomNetwork::kLoaded;
  });
}

void PhaseController::OnStart() {
  myNetworkView->Define("RPC_InitializeUI", 1, [this](const cloud::RoomEvent& call) {
    if (RoomNetwork::Instance->IsFromMaster(call)) RPC_InitializeUI(call.arguments[0]);
  });
  // Nobody orders units in the other's name.
  myNetworkView->Define("RPC_SendSpawnUnit", 2, [this](const cloud::RoomEvent& call) {
    if (RoomNetwork::Instance->IsFromMe(call)) spawnControllerOnline->RPC_SendSpawnUnit(call.arguments[0], call.arguments[1]);
  });
  RoomNetwork::Instance->PublishStatus(RoomNetwork::kLoaded);
  checkReadyPlayer->phaseController = this;
  spawnControllerOnline->phaseController = this;
  SetMasterClinet();
}

void PhaseController::SetMasterClinet() const {
  RoomNetwork& network = *RoomNetwork::Instance;
  if (!network.IsMaster()) return network.PublishSide(UnitTag::Enemy, PositionSpawn::Right);
  network.PublishSide(UnitTag::Player, PositionSpawn::Left);
  checkReadyPlayer->SetEnabled(true);
}

void PhaseController::MasterSendAllSetUI() const {
  if (!RoomNetwork::Instance->IsMaster()) return;
  for (const cloud::RoomMember& member : RoomNetwork::Instance->Members())
    myNetworkView->CallAll("RPC_InitializeUI", {member.profile.nickname});
}

void PhaseController::RPC_InitializeUI(const std::string& playerName) {
  if (playerName != RoomNetwork::Instance->Nickname()) return;
  CreateButtonSpawnerGroupController();
  spawnControllerOnline->Initialize();
}

void PhaseController::CreateButtonSpawnerGroupController() {
  Object* made = RoomNetwork::Instance->Instantiate(OnlineTemplates::kButtonGroup);
  if (!made) return;
  auto& buttons = *made->Get<ButtonSpawnerGroupController>();
  buttons.phaseController = this;
  buttons.SetButtonGroupUI(RoomNetwork::Instance->Position());
}

void InstantiateNetworkView::Initialize() {
  if (const Object* made = RoomNetwork::Instance->Instantiate(OnlineTemplates::kBareView)) myNetworkView = made->Get<NetworkView>();
}

PhaseController& AddPhaseController(Object& holder, Vec2 leftSpawn, Vec2 rightSpawn) {
  constexpr int kSceneView = 1;
  const BuildScope building;
  auto& phases = holder.Add<PhaseController>();
  phases.myNetworkView = &RoomNetwork::Instance->AddView(holder, kSceneView);
  phases.checkReadyPlayer = &holder.Add<CheckReadyPlayer>();
  phases.checkReadyPlayer->SetEnabled(false);
  phases.spawnControllerOnline = &holder.Add<SpawnControllerOnline>();
  phases.spawnControllerOnline->allPositionSpawn = {leftSpawn, rightSpawn};
  return phases;
}
