#include "pvp/battle/PVPGameState.h"

#include "app/helpers/ExtensionTime.h"
#include "battle/phases/GamePlayTimeController.h"
#include "battle/pools/PoolingObjectController.h"
#include "skills/effects/AuraVFXControl.h"
#include "skills/hud/UISkillBTNController.h"

namespace {

// Seconds.
constexpr float kWaveGenerateEventDelay = 0.1f, kResultTime = 1, kEndPhaseTime = 0.2f;

}  // namespace

void PVPGameState::WhenPreparePhase() {
  ClearPhase.Raise();
  state = StateGame::PreparePhase;
  PreparePhase.Raise();
  DoWhatHasWaited();
}

void PVPGameState::WhenWaveGeneratePhase() {
  state = StateGame::WaveGeneratePhase;
  StartRoutine(RunLater([this] { WaveGeneratePhase.Raise(); }, kWaveGenerateEventDelay));
}

void PVPGameState::WhenPlayingPhase() {
  ExtensionTime::firstFrameOfBattle = Time::Frame();
  state = StateGame::PlayingPhase;
  PlayingPhase.Raise();
}

void PVPGameState::LeaveBattle(StateGame outcome, const Event<>& event) {
  GamePlayTimeController::Instance->DisableTimeSpeed();
  state = outcome;
  UISkillBTNController::Instance->CloseSkillPanel();
  event.Raise();
  Schedule(&GameState::WhenEndPhase, kResultTime);
}

void PVPGameState::WhenEndPhase() {
  GamePlayTimeController::Instance->DisableTimeSpeed();
  state = StateGame::EndPhase;
  EndPhase.Raise();
  UISkillBTNController::Instance->CloseSkillPanel();
  AuraControlMaster::Instance->ClearAura();
  PoolingObjectController::Instance->ClearAllUnitPool();
  Schedule(&GameState::WhenPreparePhase, kEndPhaseTime);
}
