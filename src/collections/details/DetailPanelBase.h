#pragma once

#include <string_view>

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

  // Also selects the unit in its row, and ends a preview.
  void DisplayDetail(const DataUnitTier& unit);
  // Shows another form of the family, with a way back to the one that was shown before the first preview.
  void DisplayDetailPromote(const DataUnitTier& unit);
  // Asks the player first. A first form is a purchase, any other a promotion.
  void PrePurchased(const DataUnitTier& unit);

 protected:
  // "hero"
  virtual std::string_view Noun() const = 0;
  // Who would have to leave the chosen place, if anybody.
  std::string ReplacementNote() const;
  void CheerPlacement();
  void SetAutoSkill(const DataUnitTier& unit);

 private:
  void UnitUnlock(const DataUnitTier& unit);
  void SetLevelUpBTN(const DataUnitTier& unit, int level, bool isMax);
  void SetDeployBTN(const DataUnitTier& unit);
  void SetPromoteBTN(const DataUnitTier& unit);

  void Purchase(const DataUnitTier& unit);
  void LevelUp(const DataUnitTier& unit, int amount);
  void Deploy(const DataUnitTier& unit);
  void Remove(const DataUnitTier& unit);

  const DataUnitTier* beforePromoteData_ = nullptr;
};
