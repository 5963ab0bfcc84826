#include "battle/waves/ModuleWave.h"

#include "app/debug/PlayerHistory.h"
#include "app/helpers/IfPresent.h"
#include "app/helpers/JDebug.h"
#include "battle/Upstairs.h"
#include "battle/camera/CameraControl.h"
#include "battle/phases/GameState.h"
#include "battle/waves/T_WaveControl.h"

void ModuleWave::Begin(int wave, bool isReplay) {
  main.isReplaying = isReplay;
  GameState::Instance->WhenWaveGeneratePhase();
  IfPresent(&CameraControl::ReduceLimitLeft, true);
  main.WaveSet(wave);
  main.ShowWaveNumber(wave);
  EnemiesSet(wave);
  main.ConfigWave();
}

void ModuleWave::StartBattleReplay() {
  const int wave = std::max(T_WaveControl::CurrentWave() - 1, 1);
  JDebug::SetMessage(fmt::format("Start Replay wave: {}", wave));
  Begin(wave, true);
  PlayerHistory::Note(fmt::format("Replay Wave : {}", wave));
}

void ModuleWave::ExitBattle() {
  main.isLastWaveNotPass = true;
  GameState::Instance->WhenLoseBattle();
  main.Conclude();
  PlayerHistory::Note("Withdraw");
  Upstairs::StopAutoBattle();
}
