#include "devtools/rooms/SpawnControllerOnline.h"

#include <algorithm>

#include "app/widgets/ButtonDynamic.h"
#include "devtools/rooms/OnlineTemplates.h"
#include "devtools/rooms/PhaseController.h"
#include "devtools/rooms/UnitBaseOnline.h"

void SpawnControllerOnline::Initialize() {
  const bool isRight = RoomNetwork::Instance->Position() == PositionSpawn::Right;
  positionSpawn = allPositionSpawn[isRight ? 1 : 0];
  unitTag = isRight ? UnitTag::Enemy : UnitTag::Player;
}

void SpawnControllerOnline::RecieveOrderSpawnUnit(const std::string& playerName, const std::string& unitType) const {
  phaseController->myNetworkView->CallAll("RPC_SendSpawnUnit", {playerName, unitType});
}

void SpawnControllerOnline::RPC_SendSpawnUnit(const std::string& playerName, const std::string& unitType) {
  const bool isKnown = std::ranges::any_of(kUnitTypes, [&](const char* known) { return unitType == known; });
  if (isKnown && playerName == RoomNetwork::Instance->Nickname()) SpawnUnit(unitType);
}

void SpawnControllerOnline::SpawnUnit(const std::string& unitType) {
  typeUnitSpawn = unitType + "_Online";
  Log::Info("{} => Unit : {}", typeUnitSpawn, unitType);
  Object* made = RoomNetwork::Instance->Instantiate(OnlineTemplates::UnitPath(unitType, unitTag), positionSpawn);
  if (!made) return;
  made->name = "unit_player_mine";
  made->Get<UnitBaseOnline>()->unitState = "spawned";
}

void ButtonSpawnGroup::Initialize() {
  for (size_t i = 0; i < buttons.size(); ++i)
    buttons[i]->SetBTNAction([this, i] { ClickButtonSpawn(SpawnControllerOnline::kUnitTypes[i]); });
}

void ButtonSpawnGroup::ClickButtonSpawn(const std::string& unitType) const {
  phaseController->spawnControllerOnline->RecieveOrderSpawnUnit(RoomNetwork::Instance->Nickname(), unitType);
}

void ButtonSpawnerGroupController::SetButtonGroupUI(PositionSpawn positionSpawn) const {
  if (!object().Get<NetworkView>()->isMine) return;
  const Ref<ButtonSpawnGroup> own = positionSpawn == PositionSpawn::Right ? rightGroup : leftGroup;
  for (const Ref<ButtonSpawnGroup>& group : {leftGroup, rightGroup}) group->object().SetActive(group == own);
  own->phaseController = phaseController;
  own->Initialize();
}
