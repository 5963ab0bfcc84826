#pragma once

#include <memory>

#include "definitions/types/Enums.h"
#include "definitions/waves/WavePlayListData.h"
#include "player/saving/IFetchData.h"

class CastleUnit;
class ModuleWave;
class UIWaveBar;
class WaveConfig;

// Starts and ends the battles of the main scene. What a battle consists of, and what it pays, is up to the module of its mode; this
// class sees to it that each battle is settled exactly once, however many ends it finds.
class T_WaveControl : public FetchDataBase {
 public:
  static inline Ref<T_WaveControl> instance;

  std::unique_ptr<ModuleWave> NormalWave;
  std::unique_ptr<ModuleWave> WorldBossWave;
  std::unique_ptr<ModuleWave> WorldMapWave;
  Ref<WaveConfig> waveConfig;
  Ref<UIWaveBar> waveBar;
  Ref<Object> GamePlayPanel;

  // Empty in a battle against a world boss.
  WavePlayListDataType currentWave;
  int waveGenerate = 1;
  // The last battle was lost or left.
  bool isLastWaveNotPass = false;
  // Of the last battle that was started.
  BattleMode lastBattleMode = BattleMode::Wave;
  bool isReplaying = false;
  // The battle is over and waits for its settlement.
  bool isEnd = false;

  T_WaveControl();
  ~T_WaveControl() override;
  void OnCreate() override;
  void OnClodDataLoaded() override { SetGameStartWave(); }
  void SetGameStartWave();

  // The next wave to win, as it is saved; at least 1.
  static int CurrentWave();
  static void SetCurrentWave(int64_t wave);

  // The wave of the running battle, which in a replay is the one before.
  int WaveCurrent() const { return _wave; }
  void WaveSet(int wave) { _wave = wave; }

  CastleUnit* playerCastle() const;
  // It has fallen, and nothing turns the battle any more.
  bool IsCastleLost() const;

  // Every battle of the main scene starts here. Both do nothing while one runs, and close all windows before the next.
  void StartBattle();
  void StartBattleReplay();
  // When the last enemy or the castle has fallen. The settlement follows a second later.
  void EndBattle();
  // Pauses and asks the player.
  void PreExitBattle();
  // Gives the running battle up.
  void ExitBattle();
  // Wins the running battle without its rewards and goes on that many waves.
  void SkipWave(int amountSkip);
  void SkipWaveSimulate(int skipTo);

  // For the modules.
  void ConfigWave();
  void StartSpawning();
  // For a simulation that brings its own enemies into a normal battle.
  void ReplacePlayList(WavePlayListDataType list);
  void ShowWaveNumber(int wave);
  // The last thing that every end of a battle does.
  void Conclude();
  void ResetPanel();

 private:
  ModuleWave& Module() const;
  void Start(void (ModuleWave::*start)());
  void ShowWaveBar(bool shown);
  void LeaveField();
  Routine DelayEndBattle();

  int _wave = 1;
  RoutineHandle startWaveCoroutine;
  RoutineHandle settlement_;
};
