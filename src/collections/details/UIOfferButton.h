#pragma once

#include <string>

#include "app/Theme.h"
#include "definitions/types/Enums.h"

// A big button whose second line tells the price, or why it is grey. One that is only too dear can still be tapped, for the wallet's
// notice, and turns to its colour as soon as the money is there.
class UIOfferButton : public Component {
 public:
  using Action = std::function<void()>;
  struct Price {
    CostType currency;
    int amount;
    std::string text;
  };

  Ref<ButtonDynamic> button;

  void OnStart() override;

  void Sell(const std::string& label, Tone tone, Price price, Action action);
  void Offer(const std::string& label, Tone tone, const std::string& note, Action action);
  void Refuse(const std::string& label, const std::string& reason);
  void Hide() { button->Visible(false); }

 private:
  void ShowPrice();

  Tone tone_ = Tone::Grey;
  std::optional<Price> price_;
};

Sprite CurrencyIcon(CostType currency);

// For a row to place.
UIOfferButton& AddOfferButton(Object& parent, float width);
