#pragma once

#include "app/widgets/UIMenuBase.h"

class UISkeletonIcon;

// A unit's card: its portrait and name, and below them either its level or its price.
class UICardUnitMenuList : public UIMenuBase {
 public:
  Ref<UISkeletonIcon> uiSkeletonIcon;
  Ref<Text> lv_tmp;
  Ref<Text> price_tmp;
  // A child of the price.
  Ref<Image> priceIcon;

  // Leaves it without level and price.
  void Init(const CardMenuInfo& info) override;

  // An empty text hides the label; any other hides the other label.
  void SetLevelText(std::string_view text);
  void SetPriceCoinText(std::string_view text) { SetPrice(text, "icons/coin"); }
  void SetPriceCrystalText(std::string_view text) { SetPrice(text, "icons/gem"); }

  // Without a figure the portrait stays empty.
  void SetSkeletonUI(const IUnitSkeletonAnimation* skeletonData);

 private:
  void SetPrice(std::string_view text, Sprite currency);
};

// A template, 176 x 232. Colour it with Theme::UnitCard; its button's `edge` is the glow of the chosen card.
UICardUnitMenuList& AddUnitCard(Object& parent);
