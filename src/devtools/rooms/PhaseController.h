#pragma once

#include <string>

#include "devtools/rooms/RoomNetwork.h"
#include "engine/data/Actions.h"

class PhaseController;
class SpawnControllerOnline;

// Runs in the master's game until everybody has loaded the battle.
class CheckReadyPlayer : public Component {
 public:
  Ref<PhaseController> phaseController;

  void OnLateUpdate() override;
  static bool CheckAllPlayerLoaded();
};

// The start of a real-time battle: the master takes the left side and the guest the right, and once both have loaded each gets its buttons.
class PhaseController : public Component {
 public:
  Ref<CheckReadyPlayer> checkReadyPlayer;
  Ref<SpawnControllerOnline> spawnControllerOnline;
  Ref<NetworkView> myNetworkView;

  void OnStart() override;
  void MasterSendAllSetUI() const;

 private:
  void SetMasterClinet() const;
  void RPC_InitializeUI(const std::string& playerName);
  void CreateButtonSpawnerGroupController();
};

// Makes an object that is nothing but a view, in both games.
class InstantiateNetworkView : public Component {
 public:
  Ref<NetworkView> myNetworkView;
  ACTIONS(Initialize);

  void Initialize();
};

// Puts the controllers on `holder`, which gets the scene's view. The spawn points are the left one and the right one.
PhaseController& AddPhaseController(Object& holder, Vec2 leftSpawn, Vec2 rightSpawn);
