#pragma once

#include "app/Theme.h"
#include "definitions/items/DataTypeItem.h"
#include "engine/math/Numbers.h"

class ItemButton;

// Asks how many of an item are to be sold or opened. It starts at the most there can be.
class UISellItemAmount : public UIPanelBase {
 public:
  using Chosen = std::function<void(int amount)>;
  static constexpr int maxAmountPerTime = 300;

  Ref<Text> headText, amountText, maximumNote;
  Ref<ItemButton> item;
  Ref<Slider> slider;
  Ref<ButtonDynamic> sellButton, consumeButton;

  void OpenSellAmount(const DataTypeItem& sold, Chosen sell);
  // No more chests than the bag has room for their pieces.
  void OpenConsumeAmount(const DataTypeItem& box, Chosen consume);

  void SetAmount(int amount);
  void Step(int by) { SetAmount(Saturate<int>(int64_t{amountItem_} + by)); }
  void OnSlide(float position);
  void Confirm();

 private:
  void Open(const std::string& head, const DataTypeItem& shown, int maxAmount, Chosen chosen);
  void ShowAmount();

  int maxAmount_ = 1;
  int amountItem_ = 1;
  int priceItem_ = 0;
  Chosen chosen_;
};

UISellItemAmount& AddAmountPanel(Object& canvas);
