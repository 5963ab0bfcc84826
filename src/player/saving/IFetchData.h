#pragma once

#include "engine/core/Component.h"

// Something that rebuilds itself from the player's document. It registers with SaveDataController::RegisterFetchData when it is created.
class IFetchData {
 public:
  virtual ~IFetchData() = default;

  // Called for every document that is handed over, so possibly again in the middle of a run.
  virtual void OnClodDataLoaded() = 0;
};

class FetchDataBase : public Component, public IFetchData {};
