#include "collections/towers/TowerCollectorControl.h"

#include "app/helpers/IfPresent.h"
#include "battle/stats/UnitCalcStats.h"
#include "battle/units/CloneBase.h"
#include "collections/towers/TowerCopier.h"
#include "definitions/stores/ReadDataAllTower.h"
#include "definitions/units/DataUnitQuery.h"
#include "definitions/units/DataUnitTier.h"
#include "definitions/unlocks/DataUnitUnlock.h"
#include "live/QuestControl.h"
#include "player/saving/PlayerActivityCount.h"

void TowerCollectorControl::OnCreate() {
  TierUnitCollector::OnCreate();
  Instance = this;
}

std::span<const int> TowerCollectorControl::LevelUnlock() const { return DataUnitUnlock::UNLOCK_SLOT_TOWER; }

std::span<const int> TowerCollectorControl::UnlockTiers() const { return DataUnitUnlock::UNLOCK_TIER_TOWER; }

std::vector<const DataUnitTier*> TowerCollectorControl::FirstForms() const {
  const auto forms = DataUnitQuery::GetUnitWithTier(ReadDataAllTowerStore::Instance().ArrayData(), UnitTier::I);
  return {forms.begin(), forms.end()};
}

void TowerCollectorControl::FollowChoice() {
  TierUnitCollector::FollowChoice();
  for (const UIUnitSlot* slot : slots) {
    if (!slot->HoldsOwnUnit()) continue;
    if (auto* copier = slot->current->object().Get<TowerCopier>()) copier->FollowRow();
  }
}

std::string TowerCollectorControl::HistoryLine(Deed deed, const DataUnitTier& unit, int level) const {
  if (deed == Deed::LevelUp) return fmt::format("LevelUpTower  {} [{}]", unit.unitID, level);
  return fmt::format("{}Tower  {}", deed == Deed::Equip ? "Equip" : "Remove", unit.unitName);
}

void TowerCollectorControl::ReportLevelUp(int amount) { IfPresent(&QuestControl::CheckUpgradeTower, amount); }

void TowerCollectorControl::ReportPurchase(bool isPromotion) {
  PlayerActivityCount::AddActivity(Priority::Normal);
  IfPresent(isPromotion ? &QuestControl::CheckPromoteTower : &QuestControl::CheckBuyTower);
}

Stats2Chanel UnitCalcStats::StatFromBonusSlot(const IClone& clone, ModifyStatsType type) {
  if (clone.datatypeUnit.unitType != UnitType::Tower || !TowerCollectorControl::Instance) return {};
  const TowerCollectorControl& row = *TowerCollectorControl::Instance;
  for (int index = 0; index < std::ssize(row.slots); ++index) {
    const UITowerSlot& slot = row.TowerSlot(index);
    if (slot.current.Get() == &clone) return Stats2Chanel::FromPercent(slot.GetBonusSlotStats(type));
  }
  return {};
}
