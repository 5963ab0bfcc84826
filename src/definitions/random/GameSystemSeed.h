#pragma once

#include <optional>
#include <vector>

#include "definitions/random/RandomSystemSeed.h"
#include "definitions/types/Enums.h"
#include "engine/core/Component.h"
#include "engine/data/Actions.h"
#include "engine/data/Fields.h"

struct FixSeed {
  SeedType isFix = SeedType::Normal;
  int seed = 0;

  FIELDS(isFix, seed);
};

// A developer's way to take luck out of the game: a purpose with a fixed seed gets the very same draw every time. The game itself fixes
// nothing, and draws work without this component too.
class GameSystemSeed : public Component {
 public:
  static inline Ref<GameSystemSeed> Instance;

  bool isFixAllSeed = false;
  int seedFixed = 0;
  std::vector<FixSeed> fixSeeds;

  void OnCreate() override { Instance = this; }

  // The seed for one draw: the one fixed for everything, else the caller's, else the purpose's, else a fresh one.
  static int ChooseSeed(SeedType seedType, int seedOverwrite);

  // Some to choose from.
  static void PrintSeeds() { SeedRandomFixed::PrintSeeds(); }

  FIELDS(isFixAllSeed, seedFixed, fixSeeds);
  ACTIONS(PrintSeeds);
};
