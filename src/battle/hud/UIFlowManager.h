#pragma once

#include <vector>

#include "player/saving/IFetchData.h"

struct UIFlowEnable {
  Ref<Object> ui;
  // The saved wave from which it shows.
  int waveUnlock = 0;
};

// Brings the main screen's buttons out one by one as the player gets on. What has once been shown stays for the rest of the run.
class UIFlowManager : public FetchDataBase {
 public:
  static inline Ref<UIFlowManager> instance;

  std::vector<UIFlowEnable> uiFlowEnables;
  // The saved waves from which the player is told of the daily reward and of the leaderboard.
  int unlockDaily = 2;
  int unlockLeaderboard = 10;

  // For every document, and at the start of every prepare phase.
  void WaveCheck();
  void ResetUI();

  void OnClodDataLoaded() override { WaveCheck(); }
  void OnCreate() override;
};
