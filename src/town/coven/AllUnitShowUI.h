#pragma once

#include "town/buildings/BuildingData.h"

class DataSummonedUnit;

// The Coven Place: a card for every enemy, in the order in which the waves bring them.
class AllUnitShowUI : public BuildingData {
 public:
  // Until the player has beaten one and has come to its wave, its card is a shadow.
  static bool IsLock(const DataSummonedUnit& enemy);

  void ListWares(ExhibitPage& page) const override;

 protected:
  void OnUnEquip() override;
  void OpenPanel() override;
};
