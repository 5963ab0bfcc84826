#pragma once

#include <functional>

#include "cloud/Documents.h"
#include "engine/core/Component.h"
#include "player/saving/WritePermit.h"

// Writes the player's document, each time with the consent of WritePermit.
class CloudUpdate : public Component {
 public:
  // There is nobody to write for.
  static bool IsOfflineData();

  // The whole document, as it is when the transaction runs. Tells what became of it, and what the permit said last.
  void UpdateAllField(std::function<void(const cloud::Outcome&, WritePermit::Verdict)> done);
  // The same into a file of this device, for the next load.
  void KeepOnDevice();
  // Makes this device the owner of the stored document.
  void UpdateNewSessionID(const std::string& id);
};
