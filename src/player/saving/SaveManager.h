#pragma once

#include "engine/core/Component.h"
#include "engine/data/Enum.h"

ENUM(SaveSlot, Default, Slot1, Slot2, Slot3, Slot4, Slot5, Backup = 99);

// For developers: chooses the device's save file at the start, and can wipe the player everywhere.
class SaveManager : public Component {
 public:
  bool IsSlotSave = false;
  SaveSlot slot = SaveSlot::Default;
  bool isRollbackToBackup = false;  // Wins over `slot`.
  bool isCopySave = false;
  std::pair<SaveSlot, SaveSlot> fromTo{};
  std::string fileNameSave;  // The file in use.

  static std::string FileOf(SaveSlot slot);

  void ConfirmPanelDelete();
  // The local file is kept as the backup; the cloud document is not.
  void DeleteSave();

  void OnCreate() override;

 private:
  void CopySave() const;
};
