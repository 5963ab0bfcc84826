#pragma once

#include "engine/core/Component.h"

// The town's building places. There is no town yet, so no scene has one.
class BuildingCollectControl : public Component {
 public:
  static inline Ref<BuildingCollectControl> Instance;

  // Announces the buildings that the player's levels have reached.
  void UnlockBuilding() {}
  void OnPreparePhase() {}
  void OnGamePlayingPhase() {}
};
