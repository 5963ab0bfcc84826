#include "collections/towers/TowerCollectorControl.h"

#include "app/helpers/IfPresent.h"
#include "definitions/units/DataUnitTier.h"
#include "definitions/unlocks/DataUnitUnlock.h"
#include "live/QuestControl.h"

void TowerCollectorControl::OnCreate() {
  TierUnitCollector::OnCreate();
  Instance = this;
}

std::span<const int> TowerCollectorControl::LevelUnlock() const { return DataUnitUnlock::UNLOCK_SLOT_TOWER; }

std::string TowerCollectorControl::HistoryLine(Deed deed, const DataUnitTier& unit, int level) const {
  if (deed == Deed::LevelUp) return fmt::format("LevelUpTower  {} [{}]", unit.unitID, level);
  return fmt::format("{}Tower  {}", deed == Deed::Equip ? "Equip" : "Remove", unit.unitName);
}

void TowerCollectorControl::ReportLevelUp(int amount) { IfPresent(&QuestControl::CheckUpgradeTower, amount); }

void TowerCollectorControl::AnnounceNewSlot() { SuggestTutorial(PhaseNavigator::UnlockSlotTower); }
