#pragma once

#include <array>
#include <string>

#include "devtools/rooms/RoomNetwork.h"

class ButtonDynamic;
class PhaseController;

// An order for a unit goes through the server and back, and the game that gave it then makes the unit for both.
class SpawnControllerOnline : public Component {
 public:
  static constexpr std::array<const char*, 3> kUnitTypes{"Knight", "Archer", "Mage"};

  Ref<PhaseController> phaseController;
  std::array<Vec2, 2> allPositionSpawn;
  Vec2 positionSpawn;
  UnitTag unitTag = UnitTag::None;
  std::string typeUnitSpawn;
  FIELDS(positionSpawn, unitTag, typeUnitSpawn);

  void Initialize();
  void RecieveOrderSpawnUnit(const std::string& playerName, const std::string& unitType) const;
  void RPC_SendSpawnUnit(const std::string& playerName, const std::string& unitType);

 private:
  void SpawnUnit(const std::string& unitType);
};

class ButtonSpawnGroup : public Component {
 public:
  // In the order of the unit types.
  std::array<Ref<ButtonDynamic>, SpawnControllerOnline::kUnitTypes.size()> buttons;
  Ref<PhaseController> phaseController;

  void Initialize();
  void ClickButtonSpawn(const std::string& unitType) const;
};

// Both games have it, but only its owner sees buttons.
class ButtonSpawnerGroupController : public Component {
 public:
  Ref<ButtonSpawnGroup> leftGroup;
  Ref<ButtonSpawnGroup> rightGroup;
  Ref<PhaseController> phaseController;

  void SetButtonGroupUI(PositionSpawn positionSpawn) const;
};
