#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "framework/debug/QxDebug.h"
#include "framework/pools/QxPool.h"
#include "framework/scenes/QxTransitioner.h"

// Brings the framework up, the first time that a scene carries one, and builds that scene's pools.
class QxAppStart : public Component {
 public:
  bool debugMode = false;
  DebugProfile debugProfile = DebugProfile::None;
  Template<QxTransitioner> transitionerPrefab = CurtainTemplate;
  std::vector<QxPool::PoolEntry> poolObjects;

  void OnStart() override;

 private:
  void StartFramework() const;
  void BuildPools() const;
};
