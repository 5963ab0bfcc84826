#pragma once

#include <string>
#include <vector>

#include "definitions/buildings/DataPlayerPermanentBuff.h"
#include "engine/figures/Figure.h"

// Which number has to reach a building's `param`.
ENUM(BuildingLock, None, CastleLevel, PlayerLevel, ArcherLevel, Wave);

// A house of the town: how it looks and when it opens. What happens behind its door is code.
class DataBuilding : public Asset {
 public:
  static constexpr auto kFolder = "_DataScriptable/Building";

  std::string idBuilding;
  std::string buildingName;
  std::string detail;
  Figure figure;
  BuildingLock lock = BuildingLock::None;
  int param = 0;
  // Ends where `param` is added.
  std::string lockDescription;

  // As players' documents know it.
  const std::string& Id() const { return idBuilding.empty() ? buildingName : idBuilding; }

  FIELDS(idBuilding, buildingName, detail, figure, lock, param, lockDescription);
};

// Stony, the Racecourse or the Century: a house that sells levels of buffs.
class DataBuffBuilding : public DataBuilding {
 public:
  ModifyBy creator = ModifyBy::PermanentBuff;
  std::vector<DataBuildingPermanentBuff> buffs;
  // 0 for none.
  int levelCap = 20;
  // Opened while all buffs are at the cap.
  bool isAddSlotLeader = false;
  bool isAddSlotTower = false;

  FIELDS_AFTER(DataBuilding, creator, buffs, levelCap, isAddSlotLeader, isAddSlotTower);
};
