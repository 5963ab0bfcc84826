#include "collections/towers/RollbackTowerSave.h"

#include "app/panels/UIConfirmPanel.h"
#include "app/panels/UIPanelController.h"
#include "definitions/units/DataUnitQuery.h"
#include "definitions/unlocks/DataUnitUnlock.h"
#include "player/units/PlayerContainer.h"
#include "player/units/PlayerPromoteSave.h"

namespace RollbackTowerSave {
namespace {

// The least that a family must have had to own this tier.
int GetLessLevel(UnitTier tier) {
  return tier == UnitTier::III ? DataUnitUnlock::UNLOCK_TIER_TOWER[1] : tier == UnitTier::II ? DataUnitUnlock::UNLOCK_TIER_TOWER[0] : 1;
}

bool IsOwned(const DataUnitTier& tower) { return tower.CurrentLevel() > 0; }

// A form that an update has taken out cannot be given back, and is no reason to apologise at every start.
std::vector<const DataUnitTier*> UnitLoseList() {
  std::vector<const DataUnitTier*> lost;
  for (const PromoteUnitSave& record : PlayerPromoteSave::Instance->promoteTowers) {
    const DataUnitTier* tower = DataUnitQuery::FindUnit(record.unitID, UnitType::Tower);
    if (tower && !IsOwned(*tower)) lost.push_back(tower);
  }
  return lost;
}

void GiveBack(const DataUnitTier& lost) {
  for (const DataUnitTier* member : DataUnitQuery::GetAllUnitInFamily(DataUnitQuery::GetFamily(lost))) {
    const bool leadsThere = member->unitTier == UnitTier::I || (member->unitTier <= lost.unitTier && member->unitClass == lost.unitClass);
    if (leadsThere && !IsOwned(*member))
      PlayerContainer::Instance->towerContainers.push_back({.ID = member->unitID, .sharedLevel = GetLessLevel(member->unitTier)});
  }
}

}  // namespace

bool DataFix() {
  const std::vector<const DataUnitTier*> lost = UnitLoseList();
  if (lost.empty()) return false;
  for (const DataUnitTier* tower : lost) GiveBack(*tower);
  PlayerContainer::Instance->SavePlayerContainer(UnitType::Tower);
  UIPanelController::Instance->confirmPanel->SetConfirmPanel(
      "Tower save lose !",
      "Apologies your tower save data is lost. We roll back your data tower but the level of your tower is equal current level required on "
      "promotion.");
  return true;
}

}  // namespace RollbackTowerSave
