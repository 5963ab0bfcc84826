#pragma once

#include <vector>

#include "collections/castle/CoinUpgradeControl.h"
#include "collections/rows/IUnitCollectorSlots.h"

class CastleSprite;

// The castle's level, the player's main measure of progress: it opens the places of all rows, makes the castle tougher and its mana
// deeper, and changes its picture.
class CastleUpgradeControl : public CoinUpgradeControl {
 public:
  static inline Ref<CastleUpgradeControl> Instance;

  Ref<CastleSprite> castleSprite;
  std::vector<Ref<IUnitCollectorSlots>> rows;  // in the order in which their new places are announced

  void OnCreate() override;

  UnitType Kind() const override { return UnitType::Castle; }
  int CastleLevel() const { return Level(); }

 protected:
  int& StoredLevel(FB_SaveData& document) const override { return document.CastleLevel; }
  void ApplyLevel(bool isInit) override;
  void ReportLevelUp(int amount) override;
};
