#pragma once

#include "engine/data/Actions.h"
#include "engine/data/Fields.h"
#include "player/saving/SaveManager.h"

// A developer's tool: keeps several states of the player side by side, each in the file of a slot. While it is active, deleting the
// save deletes that file instead of the device's own.
class SimulateCustomSave : public Component {
 public:
  static inline Ref<SimulateCustomSave> Instance;

  bool isActivate = false;
  SaveSlot saveSlot = SaveSlot::Default;

  // Empty while it is off.
  std::string loadSaveId() const { return isActivate ? EnumName(saveSlot) : ""; }
  void SaveToSlot() const;
  // The progress that it replaces goes to the slot Backup.
  void LoadFromSlot() const;

  void OnCreate() override { Instance = this; }

  FIELDS(isActivate, saveSlot);
  ACTIONS(SaveToSlot, LoadFromSlot);
};
