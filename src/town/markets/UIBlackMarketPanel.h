#pragma once

#include "app/panels/UIPanelBase.h"
#include "town/markets/UIOfferCard.h"

class DataBuilding;
class SkeletonGraphic;
class Text;

// The Black Market's window: the wagon, the countdown and two shelves, which its building fills.
class UIBlackMarketPanel : public UIPanelBase {
 public:
  struct Shelf {
    Ref<Object> row;
    Ref<Text> soldOut;

    void Clear() const;
    void Add(const ItemLooks& looks, const Cost& price, const std::function<void()>& action) const;
  };

  Shelf equipmentShelf, itemShelf;
  Ref<SkeletonGraphic> wagon;
  Ref<Text> wordsText, resetTimeTMP;
  Ref<ButtonDynamic> clearBTN;

  void Show(const DataBuilding& building);
};

UIBlackMarketPanel& AddBlackMarketPanel(Object& canvas);
