/*
 * Fills in what is peculiar to leaders in a row that TierUnitCollector runs: the unlock tables,
 * the first-tier forms on offer, the wording of the history and the reports to the quests.
 */
#include "collections/leaders/LeaderCollectorControl.h"

#include "app/helpers/IfPresent.h"
#include "definitions/stores/ReadDataAllLeader.h"
#include "definitions/units/DataUnitQuery.h"
#include "definitions/unlocks/DataUnitUnlock.h"
#include "live/QuestControl.h"
#include "player/saving/PlayerActivityCount.h"

void LeaderCollectorControl::OnCreate() {
  TierUnitCollector::OnCreate();
  Instance = this;
}

std::span<const int> LeaderCollectorControl::LevelUnlock() const { return DataUnitUnlock::UNLOCK_SLOT_LEADER; }

std::span<const int> LeaderCollectorControl::UnlockTiers() const { return DataUnitUnlock::UNLOCK_TIER_LEADER; }

std::vector<const DataUnitTier*> LeaderCollectorControl::FirstForms() const {
  const auto forms = DataUnitQuery::GetUnitWithTier(ReadDataAllLeaderStore::Instance().ArrayData(), UnitTier::I);
  return {forms.begin(), forms.end()};
}

// A unit named Orc that reaches level 5 gives "LevelUp Leader  Orc [5]". The other deeds leave the
// level out, and whatever is not Equip is written as "Remove".
std::string LeaderCollectorControl::HistoryLine(Deed deed, const DataUnitTier& unit, int level) const {
  if (deed == Deed::LevelUp) return fmt::format("LevelUp Leader  {} [{}]", unit.unitName, level);
  return fmt::format("{} Leader  {}", deed == Deed::Equip ? "Equip" : "Remove", unit.unitName);
}

void LeaderCollectorControl::ReportLevelUp(int amount) { IfPresent(&QuestControl::CheckUpgradeLeader, amount); }

// A promotion and a first purchase go to different quest checks, but both count as player
// activity.
void LeaderCollectorControl::ReportPurchase(bool isPromotion) {
  PlayerActivityCount::AddActivity(Priority::Normal);
  IfPresent(isPromotion ? &QuestControl::CheckPromoteLeader : &QuestControl::CheckBuyLeader);
}
