#pragma once

#include "collections/rows/TierUnitCollector.h"
#include "collections/towers/UITowerSlot.h"

// The towers' row: four places that open with the castle level, three extra ones that buildings and skills grant, and a special one on
// which a skill may put the copy of a tower.
class TowerCollectorControl : public TierUnitCollector {
 public:
  static inline Ref<TowerCollectorControl> Instance;

  void OnCreate() override;

  UnitType Kind() const override { return UnitType::Tower; }
  std::string_view GroupName() const override { return "TOWER"; }
  std::span<const int> LevelUnlock() const override;
  std::span<const int> UnlockTiers() const override;
  std::string_view ListTitle() const override { return "Towers"; }
  std::vector<const DataUnitTier*> FirstForms() const override;

  void FollowChoice() override;

  UITowerSlot& TowerSlot(int index) const { return static_cast<UITowerSlot&>(*slots.at(index)); }

 protected:
  int PowerOf(const DataUnitTier& /*unit*/, int powerOfLevel) const override { return powerOfLevel; }
  std::string HistoryLine(Deed deed, const DataUnitTier& unit, int level) const override;
  void ReportLevelUp(int amount) override;
  void ReportPurchase(bool isPromotion) override;
  void AnnounceNewSlots(int count) override { Announce(count, "Tower", PhaseNavigator::UnlockSlotTower); }
};
