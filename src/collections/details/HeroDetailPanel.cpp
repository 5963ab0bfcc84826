#include "collections/details/HeroDetailPanel.h"

#include "app/helpers/IfPresent.h"
#include "definitions/units/DataPlayerHero.h"
#include "definitions/unlocks/DataUnitUnlock.h"
#include "live/QuestControl.h"
#include "player/saving/PlayerActivityCount.h"

DatatypeUnit HeroDetailPanel::RecordOf(const DataUnitTier& unit) const { return dynamic_cast<const DataPlayerHero&>(unit).GetData(); }

std::span<const int> HeroDetailPanel::UnlockTiers() const { return DataUnitUnlock::UNLOCK_TIER_HERO; }

void HeroDetailPanel::ReportPurchase(bool isPromotion) const {
  PlayerActivityCount::AddActivity(Priority::Minor);
  IfPresent(isPromotion ? &QuestControl::CheckPromoteHero : &QuestControl::CheckBuyHero);
}
