#pragma once

#include "cloud/Documents.h"
#include "engine/core/Component.h"

// Writes the player's document, each time with the consent of WritePermit.
class CloudUpdate : public Component {
 public:
  // There is nobody to write for.
  static bool IsOfflineData();

  // The whole document, as it is when the transaction runs. A failure asks the player whether to try again.
  void UpdateAllField() { WriteWhole(false); }
  // The same for a game that is being left, where nobody would see a dialog.
  void UpdateAllFieldAppQuit() { WriteWhole(true); }
  // Makes this device the owner of the stored document.
  void UpdateNewSessionID(const std::string& id);
  // Why the latest whole write failed; empty when it did not.
  const std::string& LastFailure() const { return lastFailure_; }

 private:
  void WriteWhole(bool isAppQuit);

  std::string lastFailure_;
};
