#pragma once

#include "engine/core/Component.h"
#include "engine/data/Actions.h"
#include "engine/data/Fields.h"

// Keeps the town in numbered files and puts it back: what stands where, the levels bought there, gems, treasures and the archers' lab.
// The rest of the player stays as it is, so a place that is not open yet stays empty.
class DevBuildingCustomSave : public Component {
 public:
  int slot = 1;

  void SaveBuilding() const;
  void LoadBuilding() const;

  FIELDS(slot);
  ACTIONS(SaveBuilding, LoadBuilding);
};
