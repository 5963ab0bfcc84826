#pragma once

#include "cloud/Documents.h"
#include "engine/core/Component.h"

// Writes the player's document, each time with the consent of WritePermit.
class CloudUpdate : public Component {
 public:
  static constexpr size_t RoundToCommitBatch = 4;

  // There is nobody to write for.
  static bool IsOfflineData();

  // The whole document, as it is when the transaction runs. A failure asks the player whether to try again.
  void UpdateAllField() { WriteWhole(false); }
  // The same for a game that is being left, where nobody would see a dialog.
  void UpdateAllFieldAppQuit() { WriteWhole(true); }
  // Single fields, at once or collected until there are four updates. Nobody learns the outcome.
  void UpdateAsync(const cloud::Json& update, bool isBatch);
  // Makes this device the owner of the stored document.
  void UpdateNewSessionID(const std::string& id);
  // Why the latest whole write failed; empty when it did not.
  const std::string& LastFailure() const { return lastFailure_; }

 private:
  void WriteWhole(bool isAppQuit);

  cloud::Batch updateBatch_;
  int batchDocument_ = 0;
  std::string lastFailure_;
};
