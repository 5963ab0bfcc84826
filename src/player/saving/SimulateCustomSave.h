#pragma once

#include "engine/data/Actions.h"
#include "engine/data/Fields.h"
#include "player/saving/SaveManager.h"

// A developer's tool: sends the progress keys of the device's save file (see SaveData) to the file of a slot.
class SimulateCustomSave : public Component {
 public:
  static inline Ref<SimulateCustomSave> Instance;

  bool isActivate = false;
  SaveSlot saveSlot = SaveSlot::Default;

  // Empty while it is off.
  std::string loadSaveId() const { return isActivate ? EnumName(saveSlot) : ""; }
  // Tells wave control the slot's wave.
  void TakeWave() const;

  void OnCreate() override { Instance = this; }

  FIELDS(isActivate, saveSlot);
  ACTIONS(TakeWave);
};
