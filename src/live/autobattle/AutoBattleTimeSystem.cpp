#include "live/autobattle/AutoBattleTimeSystem.h"

#include "app/helpers/IfPresent.h"
#include "app/panels/UINotificationManager.h"
#include "app/panels/UIPanelController.h"
#include "app/sound/SoundControl.h"
#include "battle/hud/UIFailPanel.h"
#include "battle/phases/GameState.h"
#include "battle/waves/T_WaveControl.h"
#include "live/autobattle/UIAutoPlayTime.h"
#include "player/saving/SaveDataController.h"
#include "skills/casting/AutoActiveSkillController.h"

void AutoBattleTimeSystem::OnCreate() {
  Instance = this;
  AirTimeBase::OnCreate();
}

void AutoBattleTimeSystem::OnStart() { GamePlayTimeController::Instance->CallBackRegister(*this); }

bool AutoBattleTimeSystem::IsBetweenBattles() { return IsOn() && GameState::Is(StateGame::PreparePhase); }

bool AutoBattleTimeSystem::AddTime(int hours, int minutes, int seconds) {
  const TimeSpan added = std::chrono::hours(hours) + std::chrono::minutes(minutes) + std::chrono::seconds(seconds);
  if (!AirTimeBase::AddTime(added)) return false;
  ShowRibbon(fmt::format("Add time auto battle {} min", TotalSeconds(added) / 60), RibbonTone::GoodNews);
  if (GameState::Is(StateGame::PreparePhase)) uiAutoPlayTime->RefreshPanel();
  return true;
}

void AutoBattleTimeSystem::Switch(bool isOn) {
  if (isActivate_ == isOn) return;
  isActivate_ = isOn;
  IfPresent(&AutoActiveSkillController::SetAutoATKByBTN, isOn);
  Changed.Raise();
}

void AutoBattleTimeSystem::BtnFunc() {
  if (isActivate_) return AirTimeStop();
  isFirstAuto_ = true;
  isLoseWave_ = false;
  loseTime_ = 0;
  GoOn();
}

void AutoBattleTimeSystem::GoOn() {
  Switch(true);
  if (GameState::Is(StateGame::PreparePhase)) return OnPreparePhase();
  if (GameState::IsPlaying()) StartStamp();
  uiAutoPlayTime->CloseIfOpen();
}

void AutoBattleTimeSystem::AirTimeStop() {
  if (IsBetweenBattles()) SoundControl::GoOnWithMusic(&BgMusicSound::prepareSound);
  Stop();
  nextBattle_.Stop();
  interruption_.Stop();
  Switch(false);
}

void AutoBattleTimeSystem::SetAutoPlayOff() {
  AirTimeStop();
  uiAutoPlayTime->CloseIfOpen();
}

void AutoBattleTimeSystem::Interrupt(bool (*isInterrupted)()) {
  if (!isActivate_) return;
  SetAutoPlayOff();
  interruption_ = StartRoutine(GoOnAfter(isInterrupted));
}

Routine AutoBattleTimeSystem::GoOnAfter(bool (*isInterrupted)()) {
  do co_await NextFrame();
  while (isInterrupted() || !UIPanelController::Instance->IsZeroPanel());
  if (!isActivate_) GoOn();
}

void AutoBattleTimeSystem::OnPlayingPhase() {
  isLoseWave_ = false;
  nextBattle_.Stop();
  if (TotalTimeSec() <= 0) AirTimeStop();
  if (isActivate_) StartStamp();
}

void AutoBattleTimeSystem::OnUpdate() {
  if (IsCounting() && SecondsLeft() == 0) AirTimeStop();
}

void AutoBattleTimeSystem::OnGameResume() {
  if (isActivate_ && GameState::IsPlaying()) StartStamp();
}

void AutoBattleTimeSystem::AirTimeStopLosing(bool isLose) {
  isFirstAuto_ = false;
  if (isLose && isActivate_ && uiAutoPlayTime->KeepsGoing()) {
    CountLostRound();
  } else {
    loseTime_ = 0;
    isLoseWave_ = isLose;
  }
  if (isLoseWave_) IfPresent(&UIFailPanel::OpenPanel);
}

void AutoBattleTimeSystem::CountLostRound() {
  ShowRibbon(fmt::format("Auto Battle Lose {} Round ", ++loseTime_), RibbonTone::State);
  uiAutoPlayTime->OpenAutoplayRemind(ROUND_LOSE_STOP - loseTime_);
  isLoseWave_ = loseTime_ >= ROUND_LOSE_STOP;
  if (isLoseWave_) loseTime_ = 0;
}

void AutoBattleTimeSystem::OnPreparePhase() {
  if (isLoseWave_) return SetAutoPlayOff();
  if (!isActivate_) return;
  if (TotalTimeSec() <= 0) return AirTimeStop();
  nextBattle_.Stop();
  if (uiAutoPlayTime->KeepsGoing() || isFirstAuto_) {
    nextBattle_ = StartRoutine(WaitNextBattle());
  } else {
    AirTimeStop();
    uiAutoPlayTime->RefreshPanel();
  }
}

// Its window stays open until the battle closes it, so that no news takes the moment for a quiet one.
Routine AutoBattleTimeSystem::WaitNextBattle() {
  uiAutoPlayTime->RefreshPanel();
  for (int frame = 0; frame <= kGaugeFrames; ++frame) {
    uiAutoPlayTime->ShowGauge(static_cast<float>(frame) / kGaugeFrames);
    co_await EndOfFrame();
  }
  while (!SaveDataController::MayPlayerAct()) co_await EndOfFrame();
  uiAutoPlayTime->Replays() ? T_WaveControl::instance->StartBattleReplay() : T_WaveControl::instance->StartBattle();
}
