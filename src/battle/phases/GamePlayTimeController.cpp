/*
 * Works out the time scale from the button's speed and two bonuses. The bonus setters only store;
 * the scale follows on a resume or through SetSpeedTimeScale.
 */
#include "battle/phases/GamePlayTimeController.h"

#include "app/helpers/JDebug.h"
#include "battle/phases/GameState.h"

void GamePlayTimeController::OnCreate() {
  Instance = this;
  IsGamePause = false;
}

// The next scene must not inherit a pause or a fast battle.
void GamePlayTimeController::OnDestroy() {
  IsGamePause = false;
  Time::scale = 1;
}

void GamePlayTimeController::GamePause() {
  JDebug::SetMessage("GamePause");
  Time::scale = 0;
  IsGamePause = true;
  if (Instance) Instance->paused_.Raise();
}

void GamePlayTimeController::GameResume() {
  JDebug::SetMessage("GameResume");
  // Worked out afresh instead of restored, so a speed changed during the pause takes effect now.
  Time::scale = Instance ? Instance->GetCurrentSpeed() : 1;
  IsGamePause = false;
  if (Instance) Instance->resumed_.Raise();
}

void GamePlayTimeController::CallBackRegister(ITimeControlCallBack& member) {
  paused_.Add(&member, &ITimeControlCallBack::OnGamePause);
  resumed_.Add(&member, &ITimeControlCallBack::OnGameResume);
}

float GamePlayTimeController::GetCurrentSpeed() const {
  // A button at 1.5 with bonuses of 0.2 and 0.1 gives 1.8.
  return GameState::IsPlaying() ? _speedGameplayBtn + _speedUnitBuff + _speedPermanentBuff : 1;
}

void GamePlayTimeController::SetSpeedTimeScale() {
  if (GameState::IsPlaying() && !IsGamePause) Time::scale = GetCurrentSpeed();
}

void GamePlayTimeController::DisableTimeSpeed() {
  Time::scale = 1;
  IsGamePause = false;
}

void GamePlayTimeController::AddUnitBuffSpeed(float add) {
  // Outside a battle the bonus is cleared, whatever is added.
  SetSpeedUnitBuff(GameState::IsPlaying() ? _speedUnitBuff + add : 0);
  SetSpeedTimeScale();
}

void GamePlayTimeController::AddPermanentBuffSpeed(float add) {
  // Ignored in other phases. The scale is left alone, as the bonus counts only while playing.
  if (GameState::Is(StateGame::PreparePhase)) SetSpeedPermanentBuff(_speedPermanentBuff + add);
}
