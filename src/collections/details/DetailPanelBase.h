#pragma once

#include <span>
#include <string_view>

#include "definitions/units/DatatypeUnit.h"
#include "engine/core/Component.h"

class DataUnitTier;
class DetailUnitPanel;
class TierUnitCollector;

// The rules of a unit's page: what may be bought, raised, placed or removed, and what follows. It keeps nothing but the unit that is
// shown; all else is read from the player anew after every change.
class DetailPanelBase : public Component {
 public:
  Ref<DetailUnitPanel> view;
  Ref<TierUnitCollector> collectorControl;

  // Also selects the unit in its row.
  void DisplayDetail(const DataUnitTier& unit);
  // Asks the player first. A first form is a purchase, any other a promotion.
  void PrePurchased(const DataUnitTier& unit);

 protected:
  // "hero"
  virtual std::string_view Noun() const = 0;
  virtual DatatypeUnit RecordOf(const DataUnitTier& unit) const = 0;
  // The family levels from which its second and third form can be had.
  virtual std::span<const int> UnlockTiers() const = 0;
  virtual void ReportPurchase(bool isPromotion) const = 0;

 private:
  // 1 when no form of the family is owned.
  int FamilyLevel(const DataUnitTier& unit) const;
  void UnitUnlock(const DataUnitTier& unit, int level);
  void SetLevelUpBTN(const DataUnitTier& unit, int level, bool isMax);
  void SetDeployBTN(const DataUnitTier& unit);

  void Purchase(const DataUnitTier& unit, int price);
  void LevelUp(const DataUnitTier& unit, int cost, int amount);
  void Deploy();
  void Remove(const DataUnitTier& unit);
};
