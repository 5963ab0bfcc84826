#pragma once

#include <vector>

#include "app/panels/UIPanelBase.h"
#include "town/markets/UIOfferCard.h"

class DataBuilding;
class MarketData;

// The market's window. It is filled whenever it opens, since coins follow the player's wave.
class UIMarketPanel : public UIPanelBase {
 public:
  struct TradeButton {
    Ref<ButtonDynamic> button;
    Ref<Object> label;
  };

  Ref<Object> shelf;
  // One for each product.
  std::vector<Ref<UIOfferCard>> btns;
  TradeButton coinToCrystal, crystalToCoin;

  void Show(const DataBuilding& market);

 private:
  void CreateMarketButton();
  void Click(const MarketData& product);
};

UIMarketPanel& AddMarketPanel(Object& canvas);
