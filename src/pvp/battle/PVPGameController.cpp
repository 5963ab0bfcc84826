#include "pvp/battle/PVPGameController.h"

#include "app/scenes/BattleModeSingleton.h"
#include "app/sound/SoundControl.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/field/UnitContracts.h"
#include "battle/phases/BattleControllerBase.h"
#include "battle/phases/GameState.h"
#include "battle/stats/StatsUnitController.h"
#include "pvp/battle/PVPManaController.h"
#include "pvp/hud/PVPUIController.h"
#include "pvp/records/PVPResultReport.h"
#include "pvp/rivals/PVPDataDefenders.h"
#include "pvp/units/PVPCloneCollector.h"
#include "skills/status/ProcController.h"

namespace {

void ForceDieUnit() {
  for (const UnitTag side : kBothSides)
    for (const StatsUnitController* summon : CollectDataAllUnit::Instance->GetMyListAliveSummoned(side))
      summon->takeDamaged()->UnitForceDie(false);
}

}  // namespace

void PVPGameController::OnCreate() {
  instance = this;
  BattleModeSingleton::Instance().SetBattleMode(BattleMode::PVPMode);
}

void PVPGameController::OnStart() { PVPUIController::instance->OnEndPhase(); }

// However the scene is left: an expired session, too, leads out of it.
void PVPGameController::OnDestroy() { BattleModeSingleton::Instance().SetBattleMode(BattleMode::Wave); }

void PVPGameController::PlayPhase() {
  if (isGameEnd) return;
  SoundControl::PlayUI(&UISound::waveStart);
  BattleControllerBase::instance->startTime = Time::Now();
  GameState::Instance->WhenPlayingPhase();
  PVPCloneCollector::instance->OnPlayingPhase();
  PVPUIController::instance->OnPlayingPhase();
}

void PVPGameController::EndBattle(bool isLose) {
  if (std::exchange(isGameEnd, true)) return;
  BattleControllerBase::instance->endTime = Time::Now();
  StartRoutine(EndSequence(isLose));
}

Routine PVPGameController::EndSequence(bool isLose) {
  // Not in the middle of the blow that ended it, which may be a status effect's own.
  co_await EndOfFrame();
  ProcController::Instance->AllProcCancel();
  co_await RealSeconds(0.1f);
  ForceDieUnit();
  co_await RealSeconds(0.5f);
  PVPDataDefenders::Instance->ReportResult(!isLose);
  PVPResultReport::Report(!isLose);
  PVPUIController::instance->ShowOutcome(isLose);
  co_await RealSeconds(0.1f);
  GameState::Instance->WhenEndPhase();
  // No sooner, or the losers too would bless each other for the next fight.
  PVPCloneCollector::instance->OnEndPhase();
  PVPManaController::instance->Init();
  co_await RealSeconds(1);
  PVPCloneCollector::instance->VictoryPose(isLose);
  co_await RealSeconds(2);
  PVPUIController::instance->OpenPanelResultPVP(isLose);
}
