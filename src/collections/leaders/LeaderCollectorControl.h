/*
 * Declares the leaders' variant of a tier row, reached through one static Instance. It consists of
 * answers to the base class: what the row is called, when it opens, which units it offers, and how
 * its deeds are recorded and announced.
 */
#pragma once

#include "collections/rows/TierUnitCollector.h"

// The leaders' row: one post that opens with the castle level, and two extra ones that buildings grant.
class LeaderCollectorControl : public TierUnitCollector {
 public:
  static inline Ref<LeaderCollectorControl> Instance;

  void OnCreate() override;

  UnitType Kind() const override { return UnitType::Leader; }
  std::string_view GroupName() const override { return "LEADER"; }
  std::span<const int> LevelUnlock() const override;
  std::span<const int> UnlockTiers() const override;
  std::string_view ListTitle() const override { return "Leaders"; }
  std::vector<const DataUnitTier*> FirstForms() const override;

 protected:
  // The unit plays no part: a leader's power is the power of its level, so 250 stays 250.
  int PowerOf(const DataUnitTier& /*unit*/, int powerOfLevel) const override { return powerOfLevel; }
  std::string HistoryLine(Deed deed, const DataUnitTier& unit, int level) const override;
  void ReportLevelUp(int amount) override;
  void ReportPurchase(bool isPromotion) override;
  void AnnounceNewSlots(int count) override { Announce(count, "Leader", PhaseNavigator::LeaderUnlock); }
};
