#pragma once

#include "engine/core/Component.h"
#include "pvp/battle/BySide.h"

class PVPCloneCastle;
class PVPCloneDataHeroUnit;

// The castles and heroes of both sides, for what happens to all of them at once.
class PVPCloneCollector : public Component {
 public:
  static inline Ref<PVPCloneCollector> instance;

  struct CloneCollector {
    Ref<PVPCloneCastle> cloneCastle;
    std::vector<Ref<PVPCloneDataHeroUnit>> cloneDataHeroUnit;
  };
  BySide<CloneCollector> sides;

  void OnCreate() override { instance = this; }

  // Sets the heroes up anew; at the end, the castles too.
  void OnPlayingPhase();
  void OnEndPhase();
  // The winners begin to cheer, one after the other.
  void VictoryPose(bool isLose) { StartRoutine(Cheer(isLose ? UnitTag::Enemy : UnitTag::Player)); }

 private:
  Routine Cheer(UnitTag winner);
};
