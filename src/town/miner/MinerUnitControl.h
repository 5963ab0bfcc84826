#pragma once

#include "engine/data/Enum.h"

#include "engine/core/Component.h"
#include "engine/figures/Figure.h"

class SkeletonAnimation;

ENUM(WorkState, None, GoMine, Mining, GoHome);

// A worker on the town's road: to the mine, digging, and home again, round after round. Switched off and on, he starts over from home.
class MinerUnitControl : public Component {
 public:
  int workerIndex = 0;
  Vec2 homePosition, minePosition;
  Ref<SkeletonAnimation> skeletonAnimation;
  Event<> CameHome;

  void OnEnable() override { StartRoutine(Work()); }
  void OnDisable() override;

  void ChangeTyeMiner(Figure figure);
  // The coins of a round rise from his head.
  void ShowGain(int coins);

 private:
  Routine Work();
  void SetWorkState(WorkState state);
  void SetDestination(Vec2 target);

  WorkState workState_ = WorkState::None;
};

// Each has a home and a spot of his own near the two places, so that the crew does not walk as one.
MinerUnitControl& AddMinerUnit(Object& parent, int index, Vec2 homes, Vec2 diggings);
