#pragma once

#include <cstdint>
#include <vector>

#include "town/buildings/BuildingData.h"

class MarketData;

// The market, which always stands: fixed products for crystals, and a counter that changes coins and crystals into each other.
class MarketControl : public BuildingData {
 public:
  static std::vector<MarketData*> Products();
  // What the counter asks for a crystal. Bundles of coins grow with the wave, so it keeps above what the best of them pays for one:
  // changing back and forth must never make money.
  static int64_t CrystalPrice();
  // What it pays for one: no more than the bundles.
  static int64_t CrystalWorth();

  // All three tell the player how it went.
  static bool BuyProduct(const MarketData& product);
  static bool ExchangeCoinToCrystal();
  static bool ExchangeCrystalToCoin();

 protected:
  void OnUnEquip() override;
  void OpenPanel() override;
};
