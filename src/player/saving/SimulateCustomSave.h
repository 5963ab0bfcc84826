#pragma once

#include "player/saving/SaveManager.h"

// Lets a developer play from a prepared save slot. The tool is not there yet, so no scene has one.
class SimulateCustomSave : public Component {
 public:
  static inline Ref<SimulateCustomSave> Instance;

  bool isActivate = false;
  SaveSlot saveSlot = SaveSlot::Default;
  std::string loadSaveId;

  void OnCreate() override { Instance = this; }
};
