#pragma once

#include "engine/core/Component.h"
#include "engine/data/Actions.h"
#include "engine/data/Enum.h"
#include "engine/data/Fields.h"

ENUM(SaveSlot, Default, Slot1, Slot2, Slot3, Slot4, Slot5, Backup = 99);

// For developers: chooses the device's save file, and can wipe the player everywhere.
class SaveManager : public Component {
 public:
  bool IsSlotSave = false;
  SaveSlot slot = SaveSlot::Default;
  bool isRollbackToBackup = false;  // Wins over `slot`.
  bool isCopySave = false;
  SaveSlot copyFrom = SaveSlot::Default, copyTo = SaveSlot::Default;
  std::string fileNameSave;  // The file in use.

  static std::string FileOf(SaveSlot slot);

  void ChooseFile();
  void ConfirmPanelDelete();
  // The local file is kept as the backup; the cloud document is not.
  void DeleteSave();

  void OnCreate() override { ChooseFile(); }

  FIELDS(IsSlotSave, slot, isRollbackToBackup, isCopySave, copyFrom, copyTo, fileNameSave);
  ACTIONS(ChooseFile, ConfirmPanelDelete);

 private:
  void CopySave() const;
};
