#pragma once

#include "engine/core/Component.h"

// Counts lost battles for the play statistics, which the game does not keep yet.
class WinRateCount : public Component {
 public:
  static inline Ref<WinRateCount> Instance;

  void AddLoseCount(int /*amount*/) {}
  void AddReplayLoseCount(int /*amount*/) {}
  void LoadDataReplay(int64_t /*replays*/) {}
  void SaveData() {}
};
