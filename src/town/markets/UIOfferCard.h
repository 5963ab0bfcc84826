#pragma once

#include <functional>

#include "definitions/types/Cost.h"
#include "engine/core/Component.h"
#include "engine/math/Vec2.h"
#include "town/items/ItemLooks.h"

class ButtonDynamic;

// One thing on sale: its picture before the colours of its tier, its name and its price. The price goes grey while it is too dear, and
// the whole card can be tapped.
class UIOfferCard : public Component {
 public:
  Ref<ButtonDynamic> priceButton;
  Cost price;

  void OnStart() override;
  void ShowPrice();
};

// For a row or a grid to place. Plays find it by its name.
UIOfferCard& AddOfferCard(Object& parent, Vec2 size, const ItemLooks& looks, const Cost& price, const std::function<void()>& action);
