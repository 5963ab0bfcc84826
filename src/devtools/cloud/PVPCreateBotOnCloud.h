#pragma once

#include "cloud/Documents.h"
#include "engine/core/Component.h"
#include "engine/data/Actions.h"
#include "player/account/VersionControl.h"

// Gives the first `numBot` bots a new record in the arena of a flavour, with a random team and rating. A bot needs its player document
// first, which has its name.
class PVPCreateBotOnCloud : public Component {
 public:
  BuildFlavour _version = BuildFlavour::producion;
  int numBot = 100;

  Routine CreateBotAsync();

  FIELDS(_version, numBot);
  ACTIONS(CreateBotAsync);

 private:
  // Adds those that were stored to `made`.
  Routine CreateBatch(int first, int count, int& made) const;
};
