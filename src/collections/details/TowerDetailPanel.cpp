#include "collections/details/TowerDetailPanel.h"

#include "app/helpers/IfPresent.h"
#include "definitions/units/DataPlayerTower.h"
#include "definitions/unlocks/DataUnitUnlock.h"
#include "live/QuestControl.h"
#include "player/saving/PlayerActivityCount.h"

DatatypeUnit TowerDetailPanel::RecordOf(const DataUnitTier& unit) const { return dynamic_cast<const DataPlayerTower&>(unit).GetData(); }

std::span<const int> TowerDetailPanel::UnlockTiers() const { return DataUnitUnlock::UNLOCK_TIER_TOWER; }

void TowerDetailPanel::ReportPurchase(bool isPromotion) const {
  PlayerActivityCount::AddActivity(Priority::Normal);
  IfPresent(isPromotion ? &QuestControl::CheckPromoteTower : &QuestControl::CheckBuyTower);
}
