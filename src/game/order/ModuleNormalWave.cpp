#include "game/order/ModuleNormalWave.h"

#include "app/debug/PlayerHistory.h"
#include "app/helpers/IfPresent.h"
#include "app/helpers/JDebug.h"
#include "app/panels/UINotificationManager.h"
#include "battle/camera/CameraControl.h"
#include "battle/damage/DPSTest.h"
#include "battle/hud/UIWaveBar.h"
#include "battle/phases/BattleModeSetting.h"
#include "battle/phases/CheckGamePlayTools.h"
#include "battle/phases/GameState.h"
#include "battle/waves/T_WaveControl.h"
#include "battle/waves/WaveConfig.h"
#include "battle/waves/WaveGenerate.h"
#include "community/analytics/CloudAnalyticsLogController.h"
#include "community/analytics/PlayTime.h"
#include "community/boards/WavePassCount.h"
#include "community/boards/WinRateCount.h"
#include "community/guild/Guild.h"
#include "live/QuestControl.h"
#include "live/WaveReward.h"
#include "live/autobattle/AutoBattleTimeSystem.h"
#include "live/review/NReview.h"

void ModuleNormalWave::StartBattle() { Begin(T_WaveControl::CurrentWave(), false); }

void ModuleNormalWave::EnemiesSet(int wave) {
  main.currentWave = WaveGenerate::Instance->GetMonsterWave(wave, BattleMode::Wave);
  JDebug::SetMessageColor(fmt::format(" Start Wave : {}", wave), JDebug::kYellow);
  JDebug::SetMessageColor(fmt::format("  Power Enemies : {}", main.currentWave.SumPowerStats()), JDebug::kYellow);
  JDebug::SetMessageColor(fmt::format(" Your Power : {}", BattleModeSetting::SumPlayerPower()), JDebug::kYellow);

  if (main.waveBar) main.waveBar->SetWaveBar(wave, main.isReplaying);
  PlayerHistory::WaveStarted(wave);
  GameState::Instance->WhenPlayingPhase();
}

void ModuleNormalWave::StartWave() {
  if (CheckGamePlayTools::simulation) {
    CheckGamePlayTools::simulation->SpawnUnitTestSimulate();
  } else if (main.waveConfig->isTestWave) {
    main.waveConfig->SpawnUnitTest();
    IfPresent(&DPSTest::Reset);
  } else {
    main.StartSpawning();
  }
  PlayerHistory::Note(fmt::format("Start Wave : {}", main.WaveCurrent()));
  IfPresent(&UINotificationManager::OpenNotificationWave, main.WaveCurrent());
  if (CameraControl::Instance) CameraControl::Instance->MoveToBattle();
}

void ModuleNormalWave::BattleEnd() {
  const bool lost = main.IsCastleLost();
  main.isLastWaveNotPass = lost;
  IfPresent(&AutoBattleTimeSystem::AirTimeStopLosing, lost);
  IfPresent(&QuestControl::CheckBattle);
  if (main.isReplaying) IfPresent(&QuestControl::CheckReplay);

  lost ? Lose() : Win();
  // The wave is about to be saved.
  IfPresent(&WinRateCount::SaveData);
  main.Conclude();
  IfPresent(&Guild::GuildWaveEnd, !lost);
  IfPresent(&NReview::ShowRateUs);
}

void ModuleNormalWave::Win() {
  const int wave = main.WaveCurrent();
  IfPresent(&WaveReward::RewardEndNormalWave, wave);
  PlayerHistory::WaveEnded();
  GameState::Instance->WhenWaveClear();
  IfPresent(&WavePassCount::AddWave, main.isReplaying, 1);
  IfPresent(&UINotificationManager::OpenNotificationWin, main.isReplaying ? "Win Replay" : "Win Battle");
  if (main.isReplaying) return;

  T_WaveControl::SetCurrentWave(int64_t{wave} + 1);
  main.WaveSet(T_WaveControl::CurrentWave());
  IfPresent(&QuestControl::CheckWin);
  IfPresent(&LogWavePlayTime::LogPlayTimeWave, wave);
}

void ModuleNormalWave::Lose() {
  IfPresent(main.isReplaying ? &WinRateCount::AddReplayLoseCount : &WinRateCount::AddLoseCount, 1);
  PlayerHistory::WaveEnded();
  GameState::Instance->WhenLoseBattle();
  IfPresent(&CloudAnalyticsLogController::LogLoseWave, main.WaveCurrent());
}
