#pragma once

#include <functional>
#include <optional>

#include "engine/data/Actions.h"
#include "town/buildings/BuildingData.h"
#include "town/markets/MarketRandomItem.h"

// The Black Market. Its stock is only renewed while the player is looking at it, between two battles.
class BlackMarketPanelControl : public BuildingData {
 public:
  // While it stands.
  std::optional<MarketRandomItem> stock;

  void OnLateUpdate() override;
  void ListWares(ExhibitPage& page) const override;

  // For testers.
  void ResetNextTime() {
    if (stock) stock->ResetNextTime();
  }
  ACTIONS(ResetNextTime);

 protected:
  void OnEquip() override;
  void OnUnEquip() override;
  void OpenPanel() override;

 private:
  // Shows the stock as it is now.
  void ResetItem();
  void DisplayTimeLeft() const;
  void ConfirmPanel(std::string_view question, std::function<bool()> purchase);
};
