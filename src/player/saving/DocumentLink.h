#pragma once

#include <optional>

#include "player/saving/SaveDataController.h"

// For components that keep a copy of their share of the player's document. A new document is in force some frames before they are told
// of it; a copy written back in that gap would carry one account's progress into another, or undo a rollback.
class DocumentLink {
 public:
  // Call when the copy is made. Gives the document in force, if there is one.
  FB_SaveData* Attach() {
    FB_SaveData* document = SaveDataController::TemporarySave();
    if (document) number_ = SaveDataController::DocumentNumber();
    return document;
  }

  // The document that the copy came from, or null once another has taken its place.
  FB_SaveData* Get() const { return number_ == SaveDataController::DocumentNumber() ? SaveDataController::TemporarySave() : nullptr; }

 private:
  std::optional<decltype(SaveDataController::DocumentNumber())> number_;
};
