#pragma once

#include "engine/core/Component.h"

// Counts the waves won in this week, by which the weekly board ranks the player, and begins anew when the server's week does.
class WavePassCount : public Component {
 public:
  static inline Ref<WavePassCount> Instance;

  // Replays don't count.
  void AddWave(bool isReplayMode, int add);
  // Call when LeaderBoardSystem has read the week. The count of a week that is over goes into the history.
  void ResetWaveIfDue();

  void OnCreate() override { Instance = this; }
};
