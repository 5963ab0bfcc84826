#pragma once

#include "engine/core/Component.h"

// Walkers that are after the same foe end up in one spot, where the foremost would hide all the others. So their figures make room for each
// other: a crowd spreads over the road, and queues up behind those who came first. Bosses and leaders stay where they are, and keep others
// off. Only the figures move: for the rules, everybody stands where he was.
class Crowd : public Component {
 public:
  void OnLateUpdate() override;
};
