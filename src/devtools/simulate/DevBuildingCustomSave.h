#pragma once

#include "engine/core/Component.h"
#include "engine/data/Actions.h"
#include "engine/data/Fields.h"

// Keeps the town's keys of the device's save file in numbered files, and puts them back. It touches neither the player's document nor the
// running town.
class DevBuildingCustomSave : public Component {
 public:
  int slot = 1;

  void SaveBuilding() const;
  // Of gems and treasures, only the equipped ones get their levels back.
  void LoadBuilding() const;

  FIELDS(slot);
  ACTIONS(SaveBuilding, LoadBuilding);
};
