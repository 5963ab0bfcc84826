#pragma once

#include <cstdint>

#include "engine/core/Component.h"

// Keeps the figures on lost and repeated waves in the player's document.
class WinRateCount : public Component {
 public:
  static inline Ref<WinRateCount> Instance;

  void AddLoseCount(int count);
  void AddReplayLoseCount(int count);
  // How often waves were played again, by this device's history of them.
  void LoadDataReplay(int64_t replays) { replayCount_ = replays; }
  // Between battles: brings the replays and the win rate up to date, for the next save.
  void SaveData();

  // In percent. It falls below 0 for a player who has lost more often than there are waves behind them.
  static float WinRateCal(int64_t loseCount, int wave);

  void OnCreate() override { Instance = this; }

 private:
  int64_t replayCount_ = 0;
};
