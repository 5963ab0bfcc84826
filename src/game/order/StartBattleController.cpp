#include "battle/phases/StartBattleController.h"

#include "app/helpers/IfPresent.h"
#include "battle/castle/CastleCollecterController.h"
#include "battle/castle/CloneDataCastle.h"
#include "battle/units/CloneDataTownArcherUnit.h"
#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/flags/FlagCollectorControl.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "collections/leaders/LeaderCollectorControl.h"
#include "collections/rows/UIUnitSlot.h"
#include "collections/towers/TowerCollectorControl.h"

namespace {

// One broken unit must not keep the others out of the battle.
void Init(GameStateActionCall* unit) {
  if (unit) Guard("preparing for battle", &typeid(*unit), [&] { unit->OnPlayingPhase(); });
}

void InitRow(const TierUnitCollector* row) {
  if (!row) return;
  for (const UIUnitSlot* slot : row->slots | std::views::reverse)
    if (slot) Init(slot->current);
}

void InitTownArchers(const TownArchersCollectorControl* archers) {
  if (!archers) return;
  // An archer's ability may change the list.
  for (const auto list = archers->townArcherList; CloneDataTownArcherUnit* archer : list | std::views::reverse) Init(archer);
}

void InitFighters() {
  InitRow(HeroCollectorControl::Instance);
  InitRow(LeaderCollectorControl::Instance);
  InitRow(TowerCollectorControl::Instance);
  InitTownArchers(TownArchersCollectorControl::Instance);
}

void InitCastle() {
  if (CastleCollecterController::Instance) Init(CastleCollecterController::Instance->castlePlayer);
}

}  // namespace

void StartBattleController::BattleStartOnClick() {
  InitFighters();
  Guard("preparing for battle", &typeid(FlagCollectorControl), [] { IfPresent(&FlagCollectorControl::InitFlag); });
  InitCastle();
}

void StartBattleController::InitUnits() {
  InitFighters();
  InitCastle();
}
