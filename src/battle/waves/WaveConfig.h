#pragma once

#include "engine/core/Component.h"

class WavePlayListData;

// The developers' test wave: one enemy that stands still and never falls, to try abilities on. The exit button ends it.
class WaveConfig : public Component {
 public:
  // Its first enemy is the one that stands there.
  const WavePlayListData* testWave = nullptr;
  bool isTestWave = false;

  void OnCreate() override;

  void SpawnUnitTest() const;
};
