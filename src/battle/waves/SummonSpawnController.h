#pragma once

#include "definitions/types/Enums.h"
#include "engine/core/Component.h"

// Where summoned fighters appear.
class SummonSpawnController : public Component {
 public:
  static inline Ref<SummonSpawnController> instance;

  std::vector<Vec2> spawnPoint{{1, -1.6f}, {1, -2.2f}, {1, -2.8f}};
  std::vector<Vec2> spawnPointEnemyPVP{{13, -1.6f}, {13, -2.2f}, {13, -2.8f}};

  void OnCreate() override { instance = this; }

  Vec2 GetPositionRandomSpawn(UnitTag unitTag) const;
};
